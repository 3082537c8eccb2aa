/*
 * Shows one preview out of several and, when there is more than one tab, a switch to change
 * between them. The chosen tab is this component's own state, and the caller renders its content
 * through the `children` function.
 */
import { type ReactNode, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { BuilderViewSwitch } from '#src/marketing/email-builder/BuilderViewSwitch.tsx';
import { __ } from '#src/marketing/texts.ts';

export const PREVIEW_TAB = { LINK: 0, MOBILE: 1, DESKTOP: 2, TEXT_MESSAGE: 3 } as const;
type PreviewTab = (typeof PREVIEW_TAB)[keyof typeof PREVIEW_TAB];

const LABELS: Record<PreviewTab, () => string> = {
  [PREVIEW_TAB.LINK]: () => __('Link preview'),
  [PREVIEW_TAB.MOBILE]: () => __('Mobile'),
  [PREVIEW_TAB.DESKTOP]: () => __('Desktop'),
  [PREVIEW_TAB.TEXT_MESSAGE]: () => __('Text message'),
};

const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  justifyItems: 'center',
  alignContent: 'start',
  gap: '300',
});

interface CampaignPreviewProps {
  tabs: readonly PreviewTab[];
  children: (tab: PreviewTab) => ReactNode;
}

/** What clients get, in several looks. The first is shown first. */
export function CampaignPreview({ tabs, children }: CampaignPreviewProps) {
  // `tabs` counts here only at mounting. A different list given later doesn't move the choice.
  const [active, setActive] = useState(tabs[0]);
  // Compare with `undefined`, since LINK is 0 and a test for falsiness would hide it. An empty
  // list renders nothing.
  if (active === undefined) return null;
  return (
    <div className={column}>
      {tabs.length > 1 && (
        <BuilderViewSwitch
          label={__('Preview')}
          options={tabs.map((key) => ({ key, label: LABELS[key]() }))}
          activeKey={active}
          setActiveKey={setActive}
        />
      )}
      {children(active)}
    </div>
  );
}
