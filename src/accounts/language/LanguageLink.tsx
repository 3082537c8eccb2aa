/*
 * Shows the current language as a link and opens the selection form on top of the page. The form
 * is loaded when it is first needed and is told not to update the profile, so the choice stays on
 * this device.
 */
import { useState } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { shouldShowLocalName, useCurrentLanguage } from '#src/localisation/languages/useCurrentLanguage.ts';

const LanguageSelectionForm = loadableWithRetry(() => import('./LanguageSelectionForm.tsx'));

/**
 * ::first-letter has no effect on an inline element, hence the inline-block.
 */
const capitalised = css({ display: 'inline-block', '&::first-letter': { textTransform: 'uppercase' } });

interface LanguageLinkProps {
  onLanguageChange?: () => void;
  onOpen?: () => void;
  onClose?: () => void;
  /** Called instead of opening the selection. */
  onOpenHandler?: () => void;
  hasGlobeIcon?: boolean;
}

export function LanguageLink({
  onLanguageChange,
  onOpen,
  onClose,
  onOpenHandler,
  hasGlobeIcon,
}: LanguageLinkProps) {
  const language = useCurrentLanguage();
  const [isOpen, setOpen] = useState(false);

  function open() {
    // The caller takes over completely: isOpen stays false and onOpen isn't called.
    if (onOpenHandler) return onOpenHandler();
    setOpen(true);
    onOpen?.();
  }

  // Also runs when the boundary reports a failure. Without that isOpen would stay true, and
  // another click on the link would change nothing.
  function close() {
    setOpen(false);
    onClose?.();
  }

  return (
    <>
      <LinkButton
        size="s"
        icon={hasGlobeIcon ? GlobeIcon : undefined}
        iconPosition="left"
        qaType="language-link"
        onAction={open}
      >
        {!hasGlobeIcon && `${language.flag} `}
        <span className={capitalised}>
          {shouldShowLocalName(language) ? language.localName : language.name}
        </span>
      </LinkButton>
      {isOpen && (
        <AsideBoundary onFailure={close}>
          <LanguageSelectionForm updateProfile={false} onLanguageChange={onLanguageChange} onClose={close} />
        </AsideBoundary>
      )}
    </>
  );
}
