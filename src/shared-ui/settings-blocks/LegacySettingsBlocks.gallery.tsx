/*
 * Gallery example that puts the blocks of the settings pages together on one page: a section
 * header, cards with a preview field and a statistic, and dropzones. The data is fixed and the
 * press handler does nothing, so it shows looks rather than behaviour.
 */
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { Dropzone, PreviewField, Tile } from './settingsBoxes.tsx';
import { CaptionedTitle, ColoredLabel, SettingsSectionHeader, StatisticCard } from './settingsTexts.tsx';

export default {
  // The dropzone appears twice to compare its resting and `active` looks without dragging a file.
  Tiles: () => (
    <Core flex="column" space="16">
      <SettingsSectionHeader title="Business details" caption="What clients see when they book" />
      <Tile.Wrapper>
        <Card padding="16-16-16-16">
          <PreviewField withHover onAction={() => {}}>
            <CaptionedTitle caption="Name" title="Fern and Fold" />
          </PreviewField>
        </Card>
        <Card padding="16-16-16-16">
          <ColoredLabel text="This week" color="purple" />
          <StatisticCard.Row text="Booked online" value="42" percentage={33.6} />
        </Card>
        <Dropzone.Container>Drop a photo here</Dropzone.Container>
        <Dropzone.Container active>Let go</Dropzone.Container>
      </Tile.Wrapper>
    </Core>
  ),
};
