/*
 * Lays out a form in a drawer, with its error, a Save button and perhaps a Delete button in the
 * footer, and guards unsaved changes. The form state comes from the surrounding `FormBinding`. The
 * component that renders the drawer calls `useLeaveFormDrawer`, passes `isLeaving` on to
 * `FormDrawer`, and calls `leave` once its work is saved. That shared ref is how the prompt tells
 * a wanted departure from an accidental one.
 */
import { type ReactNode, type RefObject, use, useRef } from 'react';
import { useReportDirtyDrawer } from '#src/appointments/shared/drawerControl.ts';
import { __ } from '#src/calendar/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';

/** `leave` closes a `FormDrawer` without asking about unsaved changes, for use after saving. */
export function useLeaveFormDrawer() {
  const { navigateBackToFirstDrawerInJourney } = use(DrawerContext);
  // A ref and not state: the prompt must see the new value during the navigation that follows at
  // once, before any new render.
  const isLeaving = useRef(false);
  function leave() {
    // Has to be set before navigating. The form may still count as dirty just after saving, and
    // the prompt would then hold the person back.
    isLeaving.current = true;
    navigateBackToFirstDrawerInJourney();
  }
  return { leave, isLeaving };
}

/**
 * `isLeaving` must be the very ref that `useLeaveFormDrawer` returned, or `leave` has no effect on
 * the prompt. Without `onDelete` there is no Delete button.
 */
interface FormDrawerProps {
  title: string;
  isLeaving: RefObject<boolean>;
  onDelete?: () => void;
  children: ReactNode;
}

/**
 * A form in a drawer beside the calendar or the roster. It needs a `FormBinding` round it, and asks before discarding
 * changes.
 */
export function FormDrawer({ title, isLeaving, onDelete, children }: FormDrawerProps) {
  // Closing the drawer uses the same navigation as `leave` but doesn't set the ref, so unsaved
  // changes are still asked about.
  const { navigateBackToFirstDrawerInJourney } = use(DrawerContext);
  const { dirty } = FormBinding.useFormContext();
  // The dirty state goes two ways: here to the drawer control, and below to the prompt.
  useReportDirtyDrawer(dirty);
  return (
    <Drawer isOpen onClose={navigateBackToFirstDrawerInJourney} aria-label={title}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={title} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded css={{ paddingBlockStart: '100', tablet: { paddingBlockStart: '100' } }}>
          <FormBinding.Form css={{ display: 'flex', flexDirection: 'column', gap: '300' }}>
            {children}
          </FormBinding.Form>
        </Drawer.Body>
        <Drawer.Footer>
          <Flex direction="vertical" gap="150" grow={1}>
            <FormBinding.FormError />
            <Flex gap="100">
              {onDelete && (
                <Button variant="secondary" size="l" css={{ color: 'foreground.danger' }} onAction={onDelete}>
                  {__('Delete')}
                </Button>
              )}
              <FormSubmitButton size="l" css={{ flexGrow: 1 }}>
                {__('Save')}
              </FormSubmitButton>
            </Flex>
          </Flex>
        </Drawer.Footer>
      </Drawer.View.Primary>
      <UnsavedChangesPrompt promptWhen={dirty} intentionalNavigationRef={isLeaving} />
    </Drawer>
  );
}
