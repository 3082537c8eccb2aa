/*
 * Lays out a titled section of the drawer with an optional edit button, whose place depends on the
 * screen. Elsewhere than on a phone it sits beside the heading. On a phone there is no heading row
 * to hold it, so it follows the content. The title names the section for screen readers in both
 * cases.
 */
import type { ReactNode } from 'react';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { __ } from '#src/team/texts.ts';

const section = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
/**
 * The minimum height keeps the row from shrinking to the height of its text when there is no edit
 * button.
 */
const head = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '200',
  minHeight: '500',
  // Leaves room for the drawer's close button in the same row.
  marginInlineEnd: '600',
});

interface DrawerSectionProps {
  title: string;
  /**
   * Used on phones too, despite its name. Leaving it out removes the button from both layouts.
   */
  onDesktopEdit?: () => unknown;
  /**
   * Goes to whichever of the two edit buttons is rendered, never to both at once.
   */
  editQaType?: string;
  children: ReactNode;
}

/** A section about a team member. On a phone it needs no heading, because the tabs show its name. */
export function DrawerSection({ title, onDesktopEdit, editQaType, children }: DrawerSectionProps) {
  const isMobile = useIsMobile();
  return (
    <section className={section} aria-label={title}>
      {!isMobile && (
        <div className={head}>
          <Text as="h3" font="header-s-semibold">
            {title}
          </Text>
          {onDesktopEdit && (
            <Button
              variant="secondary"
              icon={EditIcon}
              iconPosition="left"
              qaType={editQaType}
              onAction={onDesktopEdit}
            >
              {__('Edit')}
            </Button>
          )}
        </div>
      )}
      {children}
      {isMobile && onDesktopEdit && (
        <Button
          variant="secondary"
          size="s"
          css={{ justifySelf: 'start' }}
          qaType={editQaType}
          onAction={onDesktopEdit}
        >
          {__('Edit')}
        </Button>
      )}
    </section>
  );
}
