/*
 * Keeps the list of analytics tools and draws them as logos or as tags. The list is parsed once,
 * at import, and a tool's place in it decides its hue, so the logo and the tag of a listed tool
 * match in colour.
 */
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { CustomHue } from '#src/design-system/foundations/tokenNames.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Thumbnail } from '#src/design-system/thumbnail/Thumbnail.tsx';

interface DataTool {
  id: string;
  label: string;
}

/**
 * One tool per line: the id up to the first space, then the label. The id is sent as the
 * connection's tool, so its spelling has to stay as it is even where it differs from the label. A
 * line inserted in the middle shifts the hues of those after it.
 */
const TOOLS = `
  adobe Adobe
  astrato Astrato
  atscaale Atscale
  carto Carto
  chartio Chartio
  domo Domo
  googleDataStudio Google Data Studio
  amplitude Amplitude
  cognos Cognos
  looker Looker
  macheye Macheye
  metabase Metabase
  microstrategy Microstrategy
  mode Mode
  oracle Oracle
  pentaho Pentaho
  powerBi Power Bi
  pyramid Pyramid
  qlik Qlik
  quicksight Quicksight
  sigma Sigma
  sap SAP
  sisense Sisense
  snowflake Snowflake
  tableau Tableau
  thoughtspot Thoughtspot
  tibc TIBC`;

export const DATA_CONNECTOR_TOOLS: readonly DataTool[] = TOOLS.trim()
  .split('\n')
  .map((line) => {
    // "googleDataStudio Google Data Studio" becomes the id "googleDataStudio" and the label
    // "Google Data Studio".
    const [id = '', ...words] = line.trim().split(' ');
    return { id, label: words.join(' ') };
  });

const HUES = ['blue', 'purple', 'coral', 'orange', 'amber', 'indigo', 'pink'] as const satisfies CustomHue[];

const placeOf = (id: string) => DATA_CONNECTOR_TOOLS.findIndex((tool) => tool.id === id);
/**
 * The hues repeat after seven tools: looker is at place 9, and 9 % 7 = 2 gives coral.
 */
const hueAt = (place: number) => HUES[place % HUES.length];

/** A tool's initials on its colour. A tool that the business has named itself gets a general icon. */
export function ToolLogo({ id }: { id: string }) {
  const place = placeOf(id);
  // An unknown id has place -1, where the array holds nothing, so the label is undefined and the
  // neutral icon is drawn.
  const label = DATA_CONNECTOR_TOOLS[place]?.label;
  return (
    <Thumbnail shape="squareSoft" variant={label ? hueAt(place) : 'neutral'} noBorder>
      {label ? (
        <Text as="span" aria-hidden font="body-s-semibold" css={{ color: 'inherit' }}>
          {label.slice(0, 2)}
        </Text>
      ) : (
        <StackIcon />
      )}
    </Thumbnail>
  );
}

const row = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

/**
 * The hue follows the place in the full list and not in tools, so a selection keeps the usual
 * colours.
 */
export const DataToolLogos = ({ tools = DATA_CONNECTOR_TOOLS }: { tools?: readonly DataTool[] }) => (
  <div className={row}>
    {tools.map(({ id, label }) => (
      <Tag key={id} size="l" variant={hueAt(placeOf(id))}>
        {label}
      </Tag>
    ))}
  </div>
);
