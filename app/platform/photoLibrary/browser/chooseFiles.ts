/** Opens the system's chooser; browsers allow it only while a press is handled. */
export function chooseFiles(from: 'files' | 'folder') {
  const input = document.createElement('input');
  input.type = 'file';
  input.multiple = true;
  if (from === 'folder') input.webkitdirectory = true;
  else input.accept = 'image/*';
  // Safari forgets a chooser that is no part of the page.
  input.hidden = true;
  document.body.append(input);
  return new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  }).finally(() => input.remove());
}
