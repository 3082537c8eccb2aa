import { lazy, type ReactNode, Suspense } from 'react';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';

const FOLDER = 'icons-design-system';

/** The file that an icon's name stands for; the folder may be left out. */
export function iconFileOf(name: string): string | undefined {
  const [folder, file] = name.includes('/') ? name.split('/') : [FOLDER, name];
  return folder === FOLDER ? file : undefined;
}

interface AssetProps {
  children: (asset: { content: string }) => ReactNode;
}

function assetOf(load: () => Promise<string>) {
  const Loaded = lazy(async () => {
    const content = await importWithRetry(load);
    return { default: ({ children }: AssetProps) => children({ content }) };
  });
  return function Asset(props: AssetProps) {
    return (
      <Suspense>
        <Loaded {...props} />
      </Suspense>
    );
  };
}

const files = import.meta.glob<string>('./icons-design-system/*.svg', { query: '?raw', import: 'default' });
const assets = new Map(Object.entries(files).map(([path, load]) => [path, assetOf(load)]));

/** A component that loads the drawing and hands its SVG source to its child. */
export const loadDesignSystemIconAsset = (name: string) => assets.get(`./${FOLDER}/${iconFileOf(name)}.svg`);
