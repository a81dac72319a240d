/** Keeps a picture's size and gives it its file of the highest density. */
module.exports = (asset) => {
  const sharpest = asset.files.at(-1);
  return asset.scales?.length > 1 ? { ...asset, scales: [1], files: [sharpest] } : asset;
};
