interface AssetFolder<Asset> {
  (key: string): Asset;
  keys: () => readonly string[];
}

/** Files of one kind by name: the key of "./brands/visa.svg" is "brands/visa". */
export function assetFolderToMap<Asset>(folder: AssetFolder<Asset>, extension: string) {
  const pattern = new RegExp(`/([^.]+)\\.${extension}$`);
  const assets: Record<string, Asset> = {};
  for (const key of folder.keys()) {
    const name = pattern.exec(key)?.[1];
    if (name) assets[name] = folder(key);
  }
  return assets;
}
