/** What stands between "<tag>" and "</tag>", the first time; "" when the text has no such span. */
export const extractTagContent = (text: string, tag: string) =>
  new RegExp(`<${tag}>(.*?)</${tag}>`).exec(text)?.[1] ?? '';
