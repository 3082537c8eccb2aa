import { createContext, type ReactNode, useMemo } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

/** What the dialog shows beside its content, for phones that have no room for it there. */
export const PreviewContext = createContext<{ preview: ReactNode }>({ preview: '' });
PreviewContext.displayName = 'Quorvel.DesignSystem.Modal.PreviewContext';

/** A dialog's header, body and footer beside a picture of what comes of them. */
export function ModalDialogPreview({ preview, children, ...rest }: HtmlProps<'div', { preview: ReactNode }>) {
  const context = useMemo(() => ({ preview }), [preview]);
  return (
    <PreviewContext value={context}>
      <div {...getHtmlProps(rest, 'mal-dia__preview')}>
        <div className="mal-dia__preview-pane">
          <div className="mal-dia__image-preview">{preview}</div>
        </div>
        {children}
      </div>
    </PreviewContext>
  );
}
ModalDialogPreview.displayName = 'Quorvel.DesignSystem.ModalDialog.Preview';
