// Writes every icon's component from the manifest: node scripts/run.mjs icons/build
import { globSync, rmSync, writeFileSync } from 'node:fs';
import type { Drawing, Layer } from './layers.ts';
import { furtherIcons, iconSet } from './manifest.ts';
import { writeOutlines } from './pathData.ts';

const FOLDER = 'src/design-icons';

/**
 * A group tint puts the opacity on a surrounding g, a path tint puts it on the path itself, and
 * without a tint neither is written.
 */
function pathOf({ outlines, isEvenOdd, tint }: Layer): string {
  const rule = isEvenOdd ? ' fillRule="evenodd" clipRule="evenodd"' : '';
  const data = `d="${writeOutlines(outlines)}"`;
  if (tint === 'group') return `<g opacity=".2"><path${rule} ${data} /></g>`;
  return `<path${tint ? ' opacity=".2"' : ''}${rule} ${data} />`;
}

const svgOf = (grid: number, layers: Layer[]) =>
  `<svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${grid} ${grid}">${layers.map(pathOf).join('')}</svg>`;

/**
 * Both directions go into the markup, told apart by the class names of their spans.
 */
function childrenOf({ grid, layers, rtlLayers }: Drawing): string[] {
  if (!rtlLayers) return [svgOf(grid, layers)];
  return [
    `<span className="rtl-icon">${svgOf(grid, rtlLayers)}</span>`,
    `<span className="ltr-icon">${svgOf(grid, layers)}</span>`,
  ];
}

const componentOf = (name: string, drawing: Drawing) => `// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

export function ${name}(props: IconProps) {
  return (
    <Icon {...props}>
${childrenOf(drawing)
  .map((child) => `      ${child}\n`)
  .join('')}    </Icon>
  );
}
${name}.displayName = 'Quorvel.DesignIcons.${name}';
`;

// Without this, components of icons that have left the manifest would stay behind. Every file here
// whose name ends in Icon.tsx goes, a handwritten one included.
for (const file of globSync(`${FOLDER}/*Icon.tsx`)) rmSync(file);
// A name in both sets gets the drawing from furtherIcons, because the later spread wins.
for (const [name, icon] of Object.entries({ ...iconSet, ...furtherIcons })) {
  // A bare list of layers means the 32 grid; another grid or separate right-to-left layers need
  // the full object.
  const drawing: Drawing = Array.isArray(icon) ? { grid: 32, layers: icon } : icon;
  writeFileSync(`${FOLDER}/${name}Icon.tsx`, componentOf(`${name}Icon`, drawing));
}
console.info(
  `${Object.keys(iconSet).length} icons and ${Object.keys(furtherIcons).length} further ones are written.`,
);
