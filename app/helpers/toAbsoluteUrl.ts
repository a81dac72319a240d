/** Some of the shop's pictures come without a scheme: "//pictures.example/a.jpg". */
export const toAbsoluteUrl = (url?: string | null) =>
  url?.startsWith('//') ? `https:${url}` : (url ?? '');
