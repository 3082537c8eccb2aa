/*
 * Puts the whole mail editor together. The view name in the store decides what is shown: the
 * canvas with a sidebar, or the preview. On a wide screen tabs change that name; on a phone round
 * buttons do, and also open modals, while the canvas stays in place. The page's presets and
 * variables go down by context, and the drag provider surrounds both the canvas and the sidebar.
 */
import { type KeyboardEvent, useEffect, useMemo } from 'react';
import { isModalOpen } from '#src/core/routing/modalUrl.ts';
import { BrushIcon } from '#src/design-icons/BrushIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { TextVariableSet } from '#src/shared-ui/rich-text/textVariables.ts';
import { __ } from '#src/marketing/texts.ts';
import { MenuFloatingAction } from '#src/shared-ui/floating-actions/MenuFloatingAction.tsx';
import { ScrollableContentView } from '#src/shared-ui/scrolling/ScrollableContentView.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { BuilderPreview } from './BuilderPreview.tsx';
import { EMAIL_BUILDER_VIEWS as VIEW, type EmailBuilderView, emailBuilderActions } from './builderStore.ts';
import { BuilderViewSwitch } from './BuilderViewSwitch.tsx';
import { Canvas } from './Canvas.tsx';
import { ContentSidebar } from './ContentSidebar.tsx';
import { EmailBuilderContext } from './EmailBuilderContext.ts';
import { EmailBuilderDndProvider } from './EmailBuilderDndProvider.tsx';
import { EmailBuilderLayout } from './EmailBuilderLayout.tsx';
import { useAppDispatch, useAppState } from './EmailBuilderProvider.tsx';
import type { ThemePreset } from './emailDocument.ts';
import { ContentBlockModal, EditBlockModal, ThemeModal } from './phoneModals.tsx';
import { ThemesPanel } from './ThemesPanel.tsx';

const { views } = emailBuilderActions;

/**
 * Labels are functions, so they are translated at render. The phone has no preview, and its
 * entries also name the modal that each button opens.
 */
const BUILDER_TABS = {
  desktop: [
    { key: VIEW.CONTENT, label: () => __('Content'), qaType: 'content-tab' },
    { key: VIEW.THEMES, label: () => __('Themes'), qaType: 'themes-tab' },
    { key: VIEW.PREVIEW, label: () => __('Preview'), qaType: 'preview-tab' },
  ],
  phone: [
    { key: VIEW.THEMES, label: () => __('Themes'), qaType: 'themes-tab', icon: BrushIcon, modal: ThemeModal },
    {
      key: VIEW.CONTENT,
      label: () => __('Content'),
      qaType: 'content-tab',
      icon: PlusIcon,
      modal: ContentBlockModal,
    },
  ],
} as const;

/**
 * The minimum of 0 keeps wide content from stretching the column beyond the screen.
 */
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '300',
  // On a phone the end of the mail can be read above the round buttons.
  paddingBlockEnd: '[160px]',
  tablet: { paddingBlockEnd: '0' },
});
const tabs = css({ display: 'flex', justifyContent: 'center' });

function DesktopTabs({ name }: { name: EmailBuilderView }) {
  const dispatch = useAppDispatch();
  return (
    <div className={tabs}>
      <BuilderViewSwitch
        label={__('Email builder')}
        options={BUILDER_TABS.desktop.map(({ label, ...tab }) => ({ ...tab, label: label() }))}
        activeKey={name}
        setActiveKey={(view) => dispatch(views.navigate({ name: view }))}
      />
    </div>
  );
}

/**
 * Each button does two things: it changes the view in the store and opens a modal by its route.
 */
function PhoneTabs() {
  const dispatch = useAppDispatch();
  const selectedBlockId = useAppState((state) => state.views.meta?.selectedBlockId);
  return (
    <ScrollableContentView>
      {({ contentRef }) => (
        <div ref={contentRef}>
          <MenuFloatingAction
            skipPortal
            isDelayed={false}
            position="with-footer"
            actions={BUILDER_TABS.phone.map(({ key, label, icon, qaType, modal }) => ({
              label: label(),
              icon,
              qaType,
              onAction: () => {
                // A new block is added below the selected one.
                dispatch(views.navigate({ name: key, meta: { selectedBlockId } }));
                // Comes after the dispatch, so the modal opens with the view and the selection
                // already in the store.
                modal.navigateTo();
              },
            }))}
          />
        </div>
      )}
    </ScrollableContentView>
  );
}

/** On a phone, the settings of a block cover the mail. */
function usePhoneSettings(isPhone: boolean) {
  // A tap on a block in the canvas leaves this undefined on a phone, so selecting alone doesn't
  // open the settings.
  const editingBlockId = useAppState((state) => state.views.meta?.editingBlockId);
  // isPhone is among the dependencies, so narrowing the window while a block is being edited opens
  // its settings too. An edit modal that is already open isn't opened a second time.
  useEffect(() => {
    if (isPhone && editingBlockId && !isModalOpen(EditBlockModal.urlPartial))
      EditBlockModal.navigateTo([editingBlockId]);
  }, [isPhone, editingBlockId]);
}

/** Escape leaves the block that is being written, not the whole mail. */
function useEscapeFromBlock() {
  const selectedBlockId = useAppState((state) => state.views.meta?.selectedBlockId);
  const dispatch = useAppDispatch();
  // Goes on the element around the tabs and the layout, and hears the keys pressed in them as they
  // bubble up.
  return (event: KeyboardEvent<HTMLElement>) => {
    const { key, target, currentTarget } = event;
    // React also passes on events from portals, whose elements are elsewhere in the page. The
    // contains check leaves those alone, so that Escape in a dialog drawn that way doesn't drop
    // the selection.
    if (key !== 'Escape' || !selectedBlockId || !currentTarget.contains(target as Node)) return;
    event.preventDefault();
    // No meta is passed, unlike in the calls that keep a block selected.
    dispatch(views.navigate({ name: VIEW.CONTENT }));
    // Moves the focus to the hidden select button of the block just left, a direct child of the
    // block's element, so the keyboard goes on from the same place. The id is escaped because one
    // such as 7f3a starts with a digit, which a selector doesn't accept as it is.
    document.querySelector<HTMLElement>(`#${CSS.escape(selectedBlockId)} > button`)?.focus();
  };
}

interface EmailBuilderEditorProps {
  /** The HTML of the mail as it is now. */
  getPreview: () => string;
  /**
   * Should stay the same array between renders, like the variables below, because a new one makes
   * a new context value.
   */
  themePresets: readonly ThemePreset[];
  personalizationVariables: TextVariableSet;
}

/** The editor for a mail. It needs an `EmailBuilderProvider`, whose store holds the mail. */
export default function EmailBuilderEditor({
  getPreview,
  themePresets,
  personalizationVariables,
}: EmailBuilderEditorProps) {
  const isPhone = useIsMobile();
  const name = useAppState((state) => state.views.name);
  usePhoneSettings(isPhone);
  const leaveBlock = useEscapeFromBlock();
  // Without the memo, each render would make a new object and redraw every reader of the context,
  // including each block in the canvas.
  const context = useMemo(
    () => ({ themePresets, personalizationVariables }),
    [themePresets, personalizationVariables],
  );
  // The keys are the view names. The preview has no sidebar.
  const sidebar = { CONTENT: <ContentSidebar />, THEMES: <ThemesPanel />, PREVIEW: undefined }[name];

  // If a phone-sized screen still has PREVIEW as its view, say after the window was narrowed, the
  // canvas is shown. getPreview is called only when the preview is drawn, so the HTML isn't built
  // while the mail is being edited.
  return (
    <EmailBuilderContext value={context}>
      <EmailBuilderDndProvider>
        <div role="presentation" className={column} onKeyDown={leaveBlock}>
          {!isPhone && <DesktopTabs name={name} />}
          <EmailBuilderLayout sidebar={sidebar}>
            {name === VIEW.PREVIEW && !isPhone ? <BuilderPreview html={getPreview()} /> : <Canvas />}
          </EmailBuilderLayout>
        </div>
        {isPhone && (
          <>
            <PhoneTabs />
            <ThemeModal.Route />
            <ContentBlockModal.Route exact />
            <EditBlockModal.Route />
          </>
        )}
      </EmailBuilderDndProvider>
    </EmailBuilderContext>
  );
}
