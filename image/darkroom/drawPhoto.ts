/*
 * Draws a scene written in GLSL to a PNG, with WebGL 2 in a headless browser. The shader texts are
 * put together here in Node, from files and constants, and handed to the page as strings. There, a
 * first pass draws the scene into a texture of half floats, the negative, and a second develops
 * that onto a canvas of the size of the print. One page can serve many pictures, one after the
 * other: `openDarkroom` gives it, and its `close` ends the browser.
 */
import { readFileSync } from 'node:fs';
import { chromium, type Page } from '@playwright/test';
import { findChromium } from '../../scripts/findChromium.ts';

/** How a negative becomes a print: see develop.glsl. */
export interface Development {
  exposure?: number;
  contrast?: number;
  saturation?: number;
  warmth?: number;
  fade?: number;
  grain?: number;
  vignette?: number;
  glow?: number;
}

/**
 * `Required` makes each setting have a value here, so an order may name just those it changes.
 */
const NORMAL: Required<Development> = {
  exposure: 1,
  contrast: 1.1,
  saturation: 1.12,
  warmth: 0,
  fade: 0.015,
  grain: 0.016,
  vignette: 0.35,
  glow: 0.05,
};

/**
 * Puts other files in place of `#include` lines, to any depth. A part that is named twice also
 * appears twice, as nothing keeps track.
 */
const source = (name: string): string =>
  readFileSync(new URL(name, import.meta.url), 'utf8').replace(
    /^#include (\w+)$/gm,
    (_, part: string) => source(`${part}.glsl`),
  );

const defines = (variant: Variant): string =>
  Object.entries(variant)
    .map(([key, value]) => `#define ${key} ${value}\n`)
    .join('');

/** `ground` is declared first, since GLSL knows no function before its line. */
const scene = (name: string, variant: Variant): string =>
  [
    '#version 300 es',
    defines(variant),
    source('common.glsl'),
    'float ground(vec2 p, int octaves);',
    source(`scenes/${name}.glsl`),
  ].join('\n');

/**
 * `#version` must stay the first line of a shader, so the constants go right behind it.
 */
const develop = (variant: Variant): string =>
  source('develop.glsl').replace('#version 300 es', `#version 300 es\n${defines(variant)}`);

export async function openDarkroom(): Promise<{ page: Page; close: () => Promise<void> }> {
  // SwiftShader draws on the processor, so no graphics card is needed.
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-gpu-watchdog'],
  });
  return { page: await browser.newPage(), close: () => browser.close() };
}

/** Constants of a scene: numbers, or words of the shading language. */
export type Variant = Record<string, number | string>;

export interface Order {
  scene: string;
  /** Size of the print; the negative is `scale` as large. */
  width: number;
  height: number;
  scale: number;
  /** Rays per point of the negative. */
  samples: number;
  /** Constants that the scene may read. */
  variant?: Variant;
  development?: Development;
}

/** Draws a scene and returns it as PNG. */
export async function drawPhoto(page: Page, order: Order): Promise<Buffer> {
  const { width, height, scale, samples } = order;
  const png = await page.evaluate(
    async ({ scene, develop, print, size, samples, settings }) => {
      const [width, height] = size;
      const canvas = document.createElement('canvas');
      canvas.width = print[0];
      canvas.height = print[1];
      const gl = canvas.getContext('webgl2', {
        preserveDrawingBuffer: true,
        premultipliedAlpha: false,
      })!;
      // Without this extension a texture of half floats can't be drawn into.
      gl.getExtension('EXT_color_buffer_float');
      // Leaves the new program in use. Uniforms go to the program in use, so they have to be set
      // before the next call.
      const program = (fragment: string) => {
        const made = gl.createProgram();
        // One triangle without any buffer: the corners (-1, -1), (3, -1) and (-1, 3) cover the
        // whole view.
        const vertex = `#version 300 es
          void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0, 0, 1); }`;
        for (const [kind, text] of [
          [gl.VERTEX_SHADER, vertex],
          [gl.FRAGMENT_SHADER, fragment],
        ] as const) {
          const shader = gl.createShader(kind)!;
          gl.shaderSource(shader, text);
          gl.compileShader(shader);
          if (!gl.getShaderParameter(shader, gl.COMPILE_STATUS)) {
            throw new Error(`${gl.getShaderInfoLog(shader)}`);
          }
          gl.attachShader(made, shader);
        }
        gl.linkProgram(made);
        gl.useProgram(made);
        return (uniform: string) => gl.getUniformLocation(made, uniform);
      };
      const texture = gl.createTexture();
      gl.bindTexture(gl.TEXTURE_2D, texture);
      // The storage needs its number of levels beforehand: a longer side of 1800 gives 10 + 1 =
      // 11, down to a single pixel.
      const levels = Math.floor(Math.log2(Math.max(width, height))) + 1;
      gl.texStorage2D(gl.TEXTURE_2D, levels, gl.RGBA16F, width, height);
      gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR_MIPMAP_LINEAR);
      gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE);
      gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE);
      const buffer = gl.createFramebuffer();
      gl.bindFramebuffer(gl.FRAMEBUFFER, buffer);
      gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, texture, 0);
      gl.viewport(0, 0, width, height);

      const exposed = program(scene);
      gl.uniform2f(exposed('size'), width, height);
      gl.uniform1i(exposed('samples'), samples);
      gl.enable(gl.SCISSOR_TEST);
      // Strips: one long call would look like a hung driver.
      for (let y = 0; y < height; y += 32) {
        gl.scissor(0, y, width, 32);
        gl.drawArrays(gl.TRIANGLES, 0, 3);
        gl.finish();
        await new Promise((done) => setTimeout(done));
      }
      // Otherwise the print would be cut to the last strip.
      gl.disable(gl.SCISSOR_TEST);
      gl.generateMipmap(gl.TEXTURE_2D);

      gl.bindFramebuffer(gl.FRAMEBUFFER, null);
      gl.viewport(0, 0, print[0], print[1]);
      const developed = program(develop);
      gl.uniform2f(developed('size'), print[0], print[1]);
      // The keys of `Development` serve as the names of the uniforms.
      for (const [key, value] of Object.entries(settings)) gl.uniform1f(developed(key), value);
      gl.drawArrays(gl.TRIANGLES, 0, 3);
      const data = canvas.toDataURL('image/png').split(',')[1]!;
      // Browsers allow only so many live contexts, and the page may go on to other pictures. The
      // data has to be read before this.
      gl.getExtension('WEBGL_lose_context')?.loseContext();
      return data;
    },
    {
      scene: scene(order.scene, order.variant ?? {}),
      develop: develop(order.variant ?? {}),
      print: [width, height] as [number, number],
      size: [Math.round(width * scale), Math.round(height * scale)] as [number, number],
      samples,
      settings: { ...NORMAL, ...order.development },
    },
  );
  return Buffer.from(png, 'base64');
}
