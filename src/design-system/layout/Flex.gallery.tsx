/*
 * Shows Flex in the gallery, one story for each key of the default export. Small coloured tiles
 * make the direction, gaps and growth of a box visible. Two thin wrappers pass their props on to
 * Flex, which lets a story test how a caller's styles fare against defaults set further in.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Flex, type FlexProps } from './Flex.tsx';

const tile = css({ padding: '[4px 12px]', borderRadius: 's', background: 'background.accentFaded' });
const Tile = ({ children }: { children: ReactNode }) => <div className={tile}>{children}</div>;

/**
 * The gap stands before the spread, so it is only a default: a story that passes its own gap
 * replaces it entirely.
 */
const Row = (props: FlexProps) => (
  <Flex gap="100" {...props}>
    <Tile>Wash</Tile>
    <Tile>Cut</Tile>
    <Tile>Finish</Tile>
  </Flex>
);

/** The component's own padding has a low priority: the value from a caller two wrappers up wins. */
const Panel = (props: FlexProps) => <Flex direction="column" padding="100" {...props} />;
/**
 * Adds a second layer between the caller and Flex: css given here travels through Panel, where it
 * meets the padding of 100.
 */
const Section = (props: FlexProps) => <Panel {...props} />;

export default {
  Directions: () => (
    <Flex direction="column" gap="200">
      <Row />
      <Row direction="horizontal-reverse" />
      <Row direction="vertical" alignItems="flex-start" />
      <Row justifyContent="space-between" />
    </Flex>
  ),
  'Wider gap from laptops up': () => <Row gap={{ default: '100', laptop: '300' }} />,
  'Column on phones': () => <Row direction={{ default: 'column', tablet: 'row' }} />,
  // With a basis of 0px the first box starts from nothing and grows into the free space; its
  // neighbour doesn't grow.
  Growing: () => (
    <Flex gap="100">
      <Flex grow={1} basis="0px">
        <Tile>Takes what is left</Tile>
      </Flex>
      <Tile>As wide as its text</Tile>
    </Flex>
  ),
  'Half and half from tablets up': () => (
    <Flex wrap="wrap">
      {['Marylebone', 'Soho'].map((name) => (
        <Flex key={name} basis={{ default: '100%', tablet: '50%' }} padding="50">
          <Text>{name}</Text>
        </Flex>
      ))}
    </Flex>
  ),
  'A caller’s css': () => (
    <Section css={{ padding: '200', background: 'background.neutralFaded' }}>
      <Text>16 px inside</Text>
    </Section>
  ),
  'Dark island': () => (
    <Flex theme="dark" padding={['150', '200']} css={{ background: 'background.base', borderRadius: 'l' }}>
      <Text>Light text in every theme</Text>
    </Flex>
  ),
};
