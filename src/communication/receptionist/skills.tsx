/*
 * Describes what a receptionist can do and shows it in two ways: as checkboxes in a form, and as a
 * list in which the skills that are off are faded. Both views take their entries from `useSkills`,
 * which drops the waitlist skill where the business lacks that flag, so they agree in order and
 * content. Entries named `ALWAYS` aren't settings: the form shows them ticked and locked, the list
 * as enabled.
 */
import { __ } from '#src/communication/texts.ts';
import type { ReceptionistSkill } from '#src/communication/wire.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { CalendarRefreshIcon } from '#src/design-icons/CalendarRefreshIcon.tsx';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { HourglassIcon } from '#src/design-icons/HourglassIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { RECEPTIONIST_FLAGS } from './flags.ts';

/**
 * Ties the field names to `ReceptionistSkill`, so binding a checkbox to a name outside it, such as
 * `ALWAYS`, fails at type checking.
 */
const Fields = FormBinding.of<Record<ReceptionistSkill, boolean>>();

/**
 * The part that is drawn. `SkillList` takes `name` off before it hands an entry to `SkillRow`.
 */
interface Skill {
  icon: DesignIconComponent;
  title: string;
  description: string;
}

/**
 * Marks entries without a stored value. Several share it, so it can't be a React key; the views
 * use the title there instead.
 */
const ALWAYS = 'always';

/** In the order in which they are shown. What a receptionist always does is no field of the form. */
const skills = (): (Skill & { name: ReceptionistSkill | typeof ALWAYS })[] => [
  {
    name: ALWAYS,
    icon: ChatIcon,
    title: __('Answer questions'),
    description: __('Help clients with general questions about your business'),
  },
  {
    name: ALWAYS,
    icon: CalendarCheckIcon,
    title: __('Book appointments'),
    description: __('Schedule new appointments for your clients'),
  },
  {
    name: 'canReschedule',
    icon: CalendarRefreshIcon,
    title: __('Reschedule appointments'),
    description: __('Move appointments to a new date or time'),
  },
  {
    name: 'canCancel',
    icon: ProhibitIcon,
    title: __('Cancel appointments'),
    description: __('Cancel appointments in line with your cancellation policy'),
  },
  {
    name: 'canAddToWaitlist',
    icon: HourglassIcon,
    title: __('Add clients to waitlist'),
    description: __('Can add client to the waitlist when fully booked'),
  },
  {
    name: 'canAddressClientsByName',
    icon: UserIcon,
    title: __('Address returning clients by their name'),
    description: __('When clients are identified, use their names to personalize the conversation'),
  },
];

/**
 * Calls `skills()` at each render, so the titles are translated then, and a title used as a key
 * changes with the language.
 */
function useSkills() {
  const hasWaitlists = useFlag(RECEPTIONIST_FLAGS.WAITLISTS);
  // Without the flag just the waitlist entry goes. This hides the skill and doesn't change its
  // value in the form or in `held`.
  return skills().filter(({ name }) => hasWaitlists || name !== 'canAddToWaitlist');
}

/**
 * `minmax(0, 1fr)` lets the column become narrower than its content, where a plain `1fr` would let
 * a long word widen it.
 */
const list = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });

/** What a receptionist may do, as fields of the form. */
export const CapabilitiesSection = () => (
  <div className={list}>
    {useSkills().map(({ name, title, description }) =>
      name === ALWAYS ? (
        <Checkbox key={title} label={title} description={description} isChecked isDisabled />
      ) : (
        <Fields.SingleCheckboxField key={name} name={name} label={title} description={description} />
      ),
    )}
  </div>
);

/**
 * The empty `true` variant leaves the row as it is; `false` fades the icon and both texts
 * together.
 */
const row = recipe({ variants: { isEnabled: { true: {}, false: { opacity: '[0.5]' } } } });
const headline = css({ display: 'flex', alignItems: 'center', gap: '100' });
// Below the title: the icon and its gap.
const below = css({ paddingInlineStart: '[32px]' });
const turquoise = css({ display: 'flex', color: 'turquoise.soft.foreground' });

/**
 * The icon is renamed with a capital letter because JSX takes a lower-case tag for a built-in
 * element and not for a component.
 */
export const SkillRow = ({
  skill: { icon: ItsIcon, title, description },
  isEnabled,
}: {
  skill: Skill;
  /**
   * `SkillList` passes `true` for an `ALWAYS` entry before it looks into `held`, which has no key
   * for it.
   */
  isEnabled: boolean;
}) => (
  <li className={row({ isEnabled })}>
    <div className={headline}>
      <span className={turquoise}>
        <ItsIcon size="l" />
      </span>
      <Text as="span" font="body-m-semibold">
        {title}
      </Text>
    </div>
    <Text className={below} color="neutralFaded">
      {description}
    </Text>
  </li>
);

/** What a receptionist does, and what it leaves to the team. */
export const SkillList = ({ held }: { held: Record<ReceptionistSkill, boolean> }) => (
  <ul className={list}>
    {useSkills().map(({ name, ...skill }) => (
      <SkillRow key={skill.title} skill={skill} isEnabled={name === ALWAYS || held[name]} />
    ))}
  </ul>
);
