/*
 * Shows square pictures in a grid that grows page by page. `TilePages` loads one page through
 * `useTilePage` and, after "Show more", renders another `TilePages` behind its own tiles, so the
 * pages form a nested chain. Each link of the chain has its own query and button state, which is
 * why a later page can fail or reload while the earlier tiles stay in place.
 */
import { type ReactNode, useState } from 'react';
import type { TypedDocumentNode } from 'urql';
import { __ } from '#src/accounts/texts.ts';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { FOLLOWS_PROFILE } from './profile.ts';

/**
 * Divisible by both 2 and 3, so a full page leaves no gap in either column layout.
 */
const TILES_A_PAGE = 12;

const grid = css({
  display: 'grid',
  gap: '150',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  tablet: { gridTemplateColumns: 'repeat(3, minmax(0, 1fr))' },
});
/**
 * The relative position makes each tile the reference for its `corner`; without it the corner
 * would be placed against an outer element.
 */
const tile = css({ position: 'relative', aspectRatio: '[1]' });
const corner = css({ position: 'absolute', insetBlockStart: '100', insetInlineEnd: '100' });
const wholeRow = css({ gridColumn: '[1 / -1]', textAlign: 'center' });

export const Tiles = ({ children }: { children: ReactNode }) => <ul className={grid}>{children}</ul>;

/** A square picture with `children` in its corner. */
export const Tile = ({ url, name, children }: { url: string; name: string; children?: ReactNode }) => (
  <li className={tile}>
    <Image src={url} alt={name} width="full" ratio="1x1" fit="cover" borderRadius="l" hasLoadingStyles />
    {children && <div className={corner}>{children}</div>}
  </li>
);

/**
 * Bare list items, so that they can also stand in for a later page inside a list that already
 * exists.
 */
const TileShapes = () =>
  [1, 2, 3].map((key) => (
    <li key={key} className={tile}>
      <Skeleton height="100%" />
    </li>
  ));

export const TilesSkeleton = () => (
  <Tiles>
    <TileShapes />
  </Tiles>
);

type PagedQuery<Data> = TypedDocumentNode<Data, { first: number; after?: string | null }>;

export function useTilePage<Data>(query: PagedQuery<Data>, after?: string | null) {
  const [{ data, error, fetching }, askAgain] = useGatewayQuery({
    query,
    variables: { first: TILES_A_PAGE, after },
    context: FOLLOWS_PROFILE,
  });
  // An error counts only while no request is running, so a retry takes the message away at once.
  return {
    data,
    hasFailed: Boolean(error) && !fetching,
    // Bypasses the cache, which a plain repeat might be answered from.
    reload: () => askAgain({ requestPolicy: 'network-only' }),
  };
}

interface Connection<Node> {
  edges: readonly { node: Node }[];
  pageInfo: { hasNextPage: boolean; endCursor?: string | null };
}

interface TilePagesProps<Data, Node> {
  query: PagedQuery<Data>;
  /**
   * Finds the connection inside the answer, which lets one component serve queries of different
   * shapes.
   */
  pick: (data: Data) => Connection<Node>;
  /** The number counts from 1, across all pages. */
  draw: (node: Node, number: number) => ReactNode;
  after?: string | null;
  /**
   * Carries the numbering across pages: after two pages of 12 it is 24, so the next tile is number
   * 25.
   */
  tilesBefore?: number;
}

/** Use it inside `Tiles`. Each page loads the next with its own cursor, so no tile is skipped or repeated. */
export function TilePages<Data, Node>({ after, tilesBefore = 0, ...source }: TilePagesProps<Data, Node>) {
  const { data, ...waiting } = useTilePage(source.query, after);
  const [wantsMore, setWantsMore] = useState(false);
  // Comes before the check for data, so a failed refresh shows the message even if older tiles are
  // available.
  if (waiting.hasFailed)
    return (
      <li className={wholeRow}>
        <AccountWaiting {...waiting} />
      </li>
    );
  if (!data) return <TileShapes />;

  const { edges, pageInfo } = source.pick(data);
  const more = wantsMore ? (
    <TilePages {...source} after={pageInfo.endCursor} tilesBefore={tilesBefore + edges.length} />
  ) : (
    <li className={wholeRow}>
      <Button variant="secondary" onAction={() => setWantsMore(true)}>
        {__('Show more')}
      </Button>
    </li>
  );
  // The drawn nodes land directly in an array, so `draw` has to give each of them a `key`.
  return (
    <>
      {edges.map(({ node }, index) => source.draw(node, tilesBefore + index + 1))}
      {pageInfo.hasNextPage && more}
    </>
  );
}
