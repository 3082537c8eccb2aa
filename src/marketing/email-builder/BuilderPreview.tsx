/*
 * Shows the HTML of a mail in a frame shaped like a computer or a phone. The switch hands the
 * pressed key to local state, which turns the frame's phone prop on or off; the HTML in the iframe
 * is the same either way.
 */
import { useState } from 'react';
import { PreviewIframe } from '#src/communication/shared/message-previews/PreviewIframe.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/marketing/texts.ts';
import { EmailPreviewV3 } from '#src/shared-ui/message-preview/EmailPreviewV3.tsx';
import { BuilderViewSwitch } from './BuilderViewSwitch.tsx';

const column = css({ display: 'flex', flexDirection: 'column', alignItems: 'center', gap: '300' });

/** The mail as its readers open it, on a computer and on a phone. */
export function BuilderPreview({ html }: { html: string }) {
  // Kept here and not in the store, so the preview starts on desktop again whenever it is mounted
  // anew.
  const [device, setDevice] = useState<'desktop' | 'phone'>('desktop');
  return (
    <div className={column}>
      <BuilderViewSwitch
        label={__('Preview')}
        options={[
          { key: 'desktop', label: __('Desktop'), qaType: 'preview-desktop' },
          { key: 'phone', label: __('Mobile'), qaType: 'preview-mobile' },
        ]}
        activeKey={device}
        setActiveKey={setDevice}
      />
      <EmailPreviewV3 phone={device === 'phone'} qaType="email-preview">
        <EmailPreviewV3.Content>
          <PreviewIframe html={html} title={__('Preview')} />
        </EmailPreviewV3.Content>
      </EmailPreviewV3>
    </div>
  );
}
