/*
 * Draws a signature in a frame with the logo, the signatory and a shortened hash, and tells a view
 * when such pictures are ready. SignedBy fills SignatureDisplay from a stored signature, and
 * useInkStyle adapts the ink to the theme. useSignatureImagesLoading stands apart: it decodes the
 * same addresses in advance, so a view can wait for them.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import type { Signature } from './Signature.ts';

/** Signatures are stored as dark ink, which is shown light on a dark page. */
export const useInkStyle = () => (useTheme().theme === 'light' ? undefined : { filter: 'invert(1)' });

/**
 * The height equals that of the frame's SVG, 82, and the absolute offsets below are measured from
 * this box. Changing one means adjusting the others.
 */
const block = css({
  position: 'relative',
  width: '[420px]',
  maxWidth: 'fullWidth',
  height: '[82px]',
  marginBlock: '150',
});
/**
 * Holds what the placed parts have in common; each adds its own offsets.
 */
const at = (place: Parameters<typeof css>[0]) =>
  css({ position: 'absolute', display: 'flex', whiteSpace: 'nowrap' }, place);
const logo = at({ top: '[-7px]', insetInlineStart: '[40px]' });
/**
 * The picture is 38px high in a box of 35px, so with centring about 1.5px is clipped at the top
 * and at the bottom.
 */
const picture = at({
  top: '[22px]',
  insetInline: '[20px 10px]',
  height: '[35px]',
  alignItems: 'center',
  overflow: 'clip',
});
const title = at({ bottom: '[10px]', insetInlineStart: '[40px]' });
const hash = at({ bottom: '[-5px]', insetInlineStart: '[44px]' });

/**
 * Only the left side with its two rounded corners is drawn; the frame stays open to the right,
 * whatever the block's width.
 */
const SIGNATURE_FRAME_SVG = (
  <svg width="37" height="82" viewBox="0 0 37 82" fill="none" aria-hidden>
    <path
      d="M37 1H9C4.58172 1 1 4.58172 1 9V73C1 77.4183 4.58172 81 9 81H37"
      stroke="var(--color-border-accent)"
      strokeWidth="2"
    />
  </svg>
);

interface SignatureDisplayProps {
  signatureUrl?: string;
  /** Shown instead of the picture. */
  signatureContent?: ReactNode;
  /**
   * Its line is rendered even without content, unlike the signatory's line.
   */
  hashContent?: ReactNode;
  signatoryTitleContent?: ReactNode;
  qaType?: string;
}

export function SignatureDisplay({
  signatureUrl,
  signatureContent,
  hashContent,
  signatoryTitleContent,
  qaType,
}: SignatureDisplayProps) {
  // Applied to the image only. Custom signatureContent has to call useInkStyle itself to stay
  // visible on a dark page.
  const ink = useInkStyle();
  // Fixed to left-to-right, so that the inline offsets keep matching the frame, which is drawn for
  // the left side, on right-to-left pages too.
  return (
    <div className={block} dir="ltr" data-qa={qaType}>
      {SIGNATURE_FRAME_SVG}
      <div className={logo}>
        <Logo height={12} />
      </div>
      <div className={picture}>
        {signatureContent ?? (
          <img
            src={signatureUrl}
            alt={__('signature')}
            style={{ height: 38, objectFit: 'contain', ...ink }}
          />
        )}
      </div>
      {signatoryTitleContent && (
        <Text font="body-2xs-regular" className={title}>
          {signatoryTitleContent}
        </Text>
      )}
      <Text font="body-2xs-regular" color="neutralFaded" className={hash}>
        {hashContent}
      </Text>
    </div>
  );
}

/**
 * Empty parts are filtered out before joining, so a signatory without a title leaves no stray
 * comma. Of the hash, the first 24 characters are shown in capitals.
 */
export const SignedBy = ({ signature }: { signature: Signature }) => (
  <SignatureDisplay
    qaType="signature"
    signatureUrl={signature.url}
    signatoryTitleContent={[signature.signatoryName, signature.signatoryTitle].filter(Boolean).join(comma())}
    hashContent={signature.hash.slice(0, 24).toUpperCase()}
  />
);

/** True until the pictures of these signatures are there, or one of them has failed. */
export function useSignatureImagesLoading(signatures: readonly { url: string }[], isLoading = false) {
  // A joined string is compared by value, so a new array with the same addresses doesn't start the
  // loading again. The split below relies on addresses without spaces.
  const urls = signatures.map(({ url }) => url).join(' ');
  // Holds the addresses that have settled instead of a flag. When the list changes, the comparison
  // at the end fails in that very render, without a moment of false readiness.
  const [settled, setSettled] = useState('');
  useEffect(() => {
    if (isLoading || !urls) return;
    // `decode` rejects for a picture that can't be loaded. The first rejection shows a single
    // toast, and `finally` still ends the wait, so one broken picture can't block the view.
    Promise.all(urls.split(' ').map((src) => Object.assign(new Image(), { src }).decode()))
      .catch(() => toastService.addErrorToast(__('Failed to load signatures.')))
      .finally(() => setSettled(urls));
  }, [urls, isLoading]);
  // With addresses "a b" this is true until `settled` is "a b" as well; a change to "a c" makes it
  // true again. An empty list needs no waiting.
  return isLoading || (urls !== '' && settled !== urls);
}
