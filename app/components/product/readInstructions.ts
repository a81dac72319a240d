export interface SupportingMaterial {
  type: string;
  value: string;
}

const IS_VIDEO_ID = /^[\w-]{11}$/;
const VIDEO_ID = /(?:youtu\.be\/|v\/|u\/\w\/|embed\/|watch\?v=|&v=)([^#&?]*)/g;

/** The id of a video, from whichever address it was given by. */
export function youTubeIdOf(url: string | undefined) {
  const id = [...(url ?? '').matchAll(VIDEO_ID)].at(-1)?.[1];
  return id && IS_VIDEO_ID.test(id) ? id : undefined;
}

/** How a product is put up: a video, and a document. */
export function readInstructions(materials: readonly SupportingMaterial[] = []) {
  const urlOf = (kind: string) =>
    materials.find(({ type }) => type === `supporting_materials_instruction_${kind}_url`)?.value;
  const pdfUrl = urlOf('pdf');
  return {
    videoId: youTubeIdOf(urlOf('video')),
    pdfUrl: pdfUrl && /^https?:\/\//i.test(pdfUrl) ? pdfUrl : undefined,
  };
}
