/*
 * Shows older components next to their design system counterparts, so that differences between
 * them can be seen. Each entry of the default export is a component made by `twins`, which puts
 * the two given elements into a grid of two columns. The pairs are written by hand: the newer half
 * repeats the look that the older half reaches through its translation tables, so a change to
 * those tables can call for a change here.
 */
import type { ReactNode } from 'react';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Card as DesignCard } from '#src/design-system/card/Card.tsx';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Tooltip as DesignTooltip } from '#src/design-system/popover/Tooltip.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { ProgressBar } from '#src/shared-ui/legacy-card/ProgressBar.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { LegacySpinner } from '#src/shared-ui/loading/LegacySpinner.tsx';
import { Tooltip } from '#src/shared-ui/page-frames/Tooltip.tsx';
import { LegacyAvatar } from './LegacyAvatar.tsx';
import { LegacyIconButton } from './LegacyIconButton.tsx';
import { LegacyLink } from './LegacyLink.tsx';
import { LegacyText } from './LegacyText.tsx';
import { Separator } from './Separator.tsx';

/**
 * Gives both rows the same action, which does nothing when pressed.
 */
const nothing = () => {};

/** The older component at the start, the design system's at the end. */
const twins = (older: ReactNode, newer: ReactNode) =>
  function Twins() {
    // The two elements are created once, when the module is loaded, and the same ones are returned
    // on every render. They can't depend on props or hooks of `Twins`; anything that changes has
    // to live inside the components themselves.
    return (
      <Grid columnCount={2} columnGap={32} css={{ maxWidth: '[720px]' }}>
        <div data-qa="older">{older}</div>
        <div data-qa="newer">{newer}</div>
      </Grid>
    );
  };

/**
 * The newer half holds the translated values: "typeface-title-17" becomes `header-xs-semibold` and
 * "grey-dark-400" becomes `neutralFaded`. The icon button's size of 20 is below 24, so its twin is
 * `s`. The avatar's one name corresponds to separate first and last names.
 */
export default {
  Text: twins(
    <LegacyText type="typeface-title-17" color="grey-dark-400">
      Cut and style
    </LegacyText>,
    <Text font="header-xs-semibold" color="neutralFaded">
      Cut and style
    </Text>,
  ),
  Link: twins(
    <LegacyLink linkTo="/calendar">Open the calendar</LegacyLink>,
    <Link linkTo="/calendar" font="link-s-medium" text="Open the calendar" />,
  ),
  'Icon button': twins(
    <LegacyIconButton aria-label="More" iconComponent={DotsThreeIcon} size="20" />,
    <Button variant="tertiary" size="s" icon={DotsThreeIcon} isLabelHidden>
      More
    </Button>,
  ),
  Avatar: twins(<LegacyAvatar name="Helen Marsh" />, <Avatar firstName="Helen" lastName="Marsh" />),
  Card: twins(
    <Card>
      <Card.Section padding="16-16-16-16">Balayage</Card.Section>
    </Card>,
    <DesignCard css={{ padding: '200' }}>Balayage</DesignCard>,
  ),
  Row: twins(
    <Item.ActionRow onAction={nothing}>
      <Item.Content>Elif Kaya</Item.Content>
    </Item.ActionRow>,
    <ListItem variant="lower" onAction={nothing}>
      <ListItem.Content>Elif Kaya</ListItem.Content>
    </ListItem>,
  ),
  Separator: twins(<Separator variant="withoutMargin" />, <Divider />),
  'Progress bar': twins(
    <ProgressBar percentage={40} />,
    <LinearProgress aria-label="Progress" percentage={40} />,
  ),
  Spinner: twins(
    <LegacySpinner />,
    <Grid justifyContent="center">
      <Spinner size="2xl" aria-label="Loading" />
    </Grid>,
  ),
  Tooltip: twins(
    <Tooltip title="Duplicate item">
      <Button variant="secondary">Duplicate</Button>
    </Tooltip>,
    <DesignTooltip
      label="Duplicate item"
      triggerComponent={(ref, props) => (
        <Button variant="secondary" ref={ref} {...props}>
          Duplicate
        </Button>
      )}
    />,
  ),
};
