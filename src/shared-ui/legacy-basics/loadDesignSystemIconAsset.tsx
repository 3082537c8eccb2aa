import type { ReactNode } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

const FOLDER = 'icons-design-system';

/** The file for an icon's name; the folder may be left out. */
export function iconFileOf(name: string): string | undefined {
  const [folder, file] = name.includes('/') ? name.split('/') : [FOLDER, name];
  return folder === FOLDER ? file : undefined;
}

interface AssetProps {
  children: (asset: { content: string }) => ReactNode;
}

function assetOf(load: () => Promise<string>) {
  const Loaded = loadableWithRetry(async () => {
    const content = await load();
    return { default: ({ children }: AssetProps) => children({ content }) };
  });
  return function Asset(props: AssetProps) {
    return (
      <AsideBoundary>
        <Loaded {...props} />
      </AsideBoundary>
    );
  };
}

const files = import.meta.glob<string>('./icons-design-system/*.svg', { query: '?raw', import: 'default' });
const assets = new Map(Object.entries(files).map(([path, load]) => [path, assetOf(load)]));

/** A component that loads the drawing and passes its SVG source to its child. */
export const loadDesignSystemIconAsset = (name: string) => assets.get(`./${FOLDER}/${iconFileOf(name)}.svg`);
