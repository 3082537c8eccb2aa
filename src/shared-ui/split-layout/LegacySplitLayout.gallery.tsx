/*
 * A gallery example of SplitLayout as a sign-in page, with a header action, a logo footer, a
 * headline and two buttons. It is static, and the buttons have no handlers.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { TextSeparator } from '#src/shared-ui/legacy-basics/Separator.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { SplitLayout } from './SplitLayout.tsx';
import { SplitLayoutFooterLogo } from './SplitLayoutFooter.tsx';
import { SplitLayoutHeaderAction, SplitLayoutHeadline } from './SplitLayoutHeader.tsx';

/**
 * One picture address for each color scheme; SplitLayout passes src and alt on to Image as they
 * are.
 */
const background = {
  src: { light: GRADIENT_IMAGES.light.pillowCloud, dark: GRADIENT_IMAGES.dark.pillowCloud },
  alt: 'Soft colors',
};

/**
 * The class asks for 80dvh where the layout's own class has 100dvh, so the example needn't fill
 * the window. Passing a footer here replaces the default legal links, and the headline's avatar
 * shows only when the layout isn't mobile.
 */
export default {
  'A page outside the shell': () => (
    <SplitLayout
      className={css({ height: '[80dvh]' })}
      background={background}
      header={
        <SplitLayoutHeaderAction align="right">
          <LegacyLink linkTo="/dev/gallery">Help</LegacyLink>
        </SplitLayoutHeaderAction>
      }
      footer={<SplitLayoutFooterLogo />}
    >
      <SplitLayoutHeadline
        avatar={<Logo.Mark height={48} />}
        title="Sign in"
        caption="Good to see you again."
      />
      <Core flex="column" space="24">
        <Button size="l" isFull>
          Continue
        </Button>
        <TextSeparator text="or" />
        <Button size="l" variant="secondary" isFull>
          Create an account
        </Button>
      </Core>
    </SplitLayout>
  ),
};
