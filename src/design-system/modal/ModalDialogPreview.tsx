import { createContext, type ReactNode, useMemo } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

/** The preview beside the content, for phones, where it doesn't fit. */
export const PreviewContext = createContext<{ preview: ReactNode }>({ preview: '' });
PreviewContext.displayName = 'Quorvel.DesignSystem.Modal.PreviewContext';

/** A dialog's header, body and footer beside a preview of the result. */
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
