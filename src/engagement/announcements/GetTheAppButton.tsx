/*
 * Renders a link button to the store redirect and asks for a QR code of the same link only when
 * the screen isn't mobile. The component decides whether a code is wanted; the hook then imports
 * the QR library on demand, turns its SVG into a data URL and triggers another render. Until that
 * happens, or if the import fails, the button stands alone.
 */
import { useEffect, useState } from 'react';
import { OUTSIDE_LINKS } from '#src/core/paths/helpLinks.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { AppleIcon } from '#src/design-icons/AppleIcon.tsx';
import { PhoneMobileFilledIcon } from '#src/design-icons/PhoneMobileFilledIcon.tsx';
import { PhoneMobileIcon } from '#src/design-icons/PhoneMobileIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { p__ } from '#src/engagement/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface GetTheAppButtonProps {
  /**
   * Both are called during each render, so they should be quick and free of side effects.
   */
  platformIdentification: { isIos: () => boolean; isAndroid: () => boolean };
  isFull?: boolean;
}

const column = css({
  display: 'inline-grid',
  justifyItems: 'center',
  gap: '100',
  borderRadius: 'm',
  '&:has(a:focus-visible)': { outline: '2px solid var(--color-border-accent)', outlineOffset: '4px' },
});
/**
 * The square size is fixed here because the SVG is shown as an image, outside the text flow of the
 * label below it.
 */
const code = css({ display: 'block', width: '[120px]', height: '[120px]', borderRadius: 's' });

/** The QR code as a picture; undefined until it is drawn. */
function useQrPicture(link: string, isAsked: boolean) {
  const [picture, setPicture] = useState<string>();
  useEffect(() => {
    // Belongs to one run of the effect. Cleanup sets it when the link changes or the component
    // unmounts, so an import that finishes late cannot put the code of an old link into the state.
    let isGone = !isAsked;
    if (isAsked)
      importWithRetry(() => import('uqr')).then(
        ({ renderSVG }) => {
          // The SVG has to be encoded: a raw # in it would end the data URL and cut the picture
          // off.
          if (!isGone) setPicture(`data:image/svg+xml,${encodeURIComponent(renderSVG(link))}`);
        },
        // Without the picture, the button beside it leads to the same place.
        () => {},
      );
    return () => {
      isGone = true;
    };
  }, [link, isAsked]);
  return picture;
}

/** Leads to the phone's store; on a larger screen a code for the phone stands beside it. */
export function GetTheAppButton({ platformIdentification, isFull }: GetTheAppButtonProps) {
  const isMobile = useIsMobile();
  const link = OUTSIDE_LINKS.storeRedirect ?? '';
  // The hook must run before the early return below, since React needs the same hooks in each
  // render. The condition therefore goes in as an argument, and on a phone or without a link the
  // library isn't requested.
  const picture = useQrPicture(link, !isMobile && link !== '');
  const { isIos, isAndroid } = platformIdentification;
  // Used only when isIos answers false, so iOS wins if both checks should answer true.
  const otherIcon = isAndroid() ? PhoneMobileFilledIcon : PhoneMobileIcon;
  if (!link) return null;
  return (
    <>
      <Button
        id="get-app"
        variant="secondary"
        size="l"
        icon={isIos() ? AppleIcon : otherIcon}
        iconPosition="left"
        isFull={isFull}
        linkTo={link}
        isExternal
      >
        {p__('CTA on Homepage', 'Get the app')}
      </Button>
      {picture && (
        <span className={column}>
          <a href={link}>
            <img
              src={picture}
              loading="lazy"
              className={code}
              alt={p__('alternate text for an cr code image', 'qr code photo to download quorvel app')}
            />
          </a>
          <Text as="span" font="body-s-semibold">
            {p__('Home page, text below QR code with app', 'Scan to download')}
          </Text>
        </span>
      )}
    </>
  );
}
