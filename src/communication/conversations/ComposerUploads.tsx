/*
 * Draws the draft's files in a row, each with a way to remove it and a sign of how its upload
 * stands. Nothing is kept here: the state comes with the upload, and both actions go back to the
 * caller. A failed file also keeps the composer from sending, so it needs a visible way out.
 */
import { isImage } from '#src/communication/data/fileRules.ts';
import type { Upload } from '#src/communication/data/uploads.ts';
import { __ } from '#src/communication/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { AttachmentPreview, AttachmentPreviewItem } from '#src/shared-ui/files/AttachmentPreview.tsx';

/**
 * The doubled selector outweighs a single class, so this alignment wins over the preview's own.
 */
const strip = css({
  '&&': { alignItems: 'flex-start' },
  paddingInline: '150',
  paddingBlockStart: '100',
});
const item = css({ display: 'grid', justifyItems: 'center', gap: '50', textStyle: 'body.xs.medium' });

/**
 * Limits the width so that a long reason wraps under its file and doesn't stretch the row.
 */
const refused = css({ maxWidth: '[200px]', color: 'foreground.danger', textAlign: 'center' });

interface ComposerUploadsProps {
  uploads: readonly Upload[];
  onRemove: (id: string) => void;
  onRetry: (upload: Upload) => void;
}

/** The files that go with the message. */
export const ComposerUploads = ({ uploads, onRemove, onRetry }: ComposerUploadsProps) => (
  <AttachmentPreview className={strip}>
    {uploads.map((upload) => {
      // A failed upload with a refusal shows the reason and no retry; without one it offers the
      // retry.
      const { id, file, url, state, refusal } = upload;
      // A picture is previewed from its URL, and other files show their name.
      const isPicture = isImage(file);
      return (
        <div key={id} className={item} data-state={state}>
          <AttachmentPreviewItem
            attachment={{ isImage: isPicture, payload: isPicture ? url : file.name }}
            loading={state === 'uploading'}
            tooltipTitle={__('Remove %{name}', { name: file.name })}
            onRemove={() => onRemove(id)}
          />
          {state === 'failed' &&
            (refusal ? (
              <span className={refused}>{refusal}</span>
            ) : (
              <Link text={__('Retry')} onAction={() => onRetry(upload)} />
            ))}
        </div>
      );
    })}
  </AttachmentPreview>
);
