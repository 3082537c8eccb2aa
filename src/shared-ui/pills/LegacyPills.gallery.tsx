/*
 * Sample views of the pills, separators and shapes, each a function under its name in the default
 * export. They use fixed texts and an action without effect, so they need no store or data.
 */
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { SeparatedList, Separator, TextSeparator } from '#src/shared-ui/legacy-basics/Separator.tsx';
import { Shape } from '#src/shared-ui/legacy-basics/Shape.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { Pill, PillIcon, PillText } from './Pill.tsx';
import { PillScrollWrapper } from './PillScrollWrapper.tsx';

/**
 * Does nothing, but its presence matters: a Pill with an action is rendered as a button, one
 * without as a plain span.
 */
const nothing = () => {};

export default {
  // Covers the variants: a prefix, a checked pill, a blue one whose text exceeds its width of 200,
  // and one where the cross is the button, so the pill itself has no action.
  Pills: () => (
    <PillScrollWrapper
      prefix={
        <Pill onAction={nothing}>
          <PillText>Filters</PillText>
        </Pill>
      }
    >
      <Pill checked onAction={nothing}>
        <PillIcon iconComponent={CalendarIcon} size="20" />
        <PillText>This week</PillText>
      </Pill>
      <Pill color="blue" onAction={nothing}>
        <PillText maxWidth="200">A filter with a name that is far too long</PillText>
      </Pill>
      <Pill>
        <PillText>Regulars</PillText>
        <PillIcon iconComponent={CloseCompactIcon} size="20" onAction={nothing} />
      </Pill>
    </PillScrollWrapper>
  ),
  // The null between the paragraphs shows how the list treats a child that renders nothing, as a
  // condition in JSX often leaves behind.
  Separators: () => (
    <div style={{ maxWidth: 420 }}>
      <SeparatedList>
        <p>Wash</p>
        {null}
        <p>Cut</p>
      </SeparatedList>
      <TextSeparator text="or" />
      <Core flex="row">
        45 min
        <Separator variant="vertical-12" />
        Priya
      </Core>
      <Separator size="thick" />
    </div>
  ),
  // A filled circle beside a bordered square that reacts to hovering, both with the same icon and
  // size.
  Shapes: () => (
    <Core flex="row" space="16">
      <Shape type="circle" size="64" color="green-300">
        <GiftIcon size="l" />
      </Shape>
      <Shape type="round-square-16" size="64" color="white" border="grey-dark-200" withHover>
        <GiftIcon size="l" />
      </Shape>
    </Core>
  ),
};
