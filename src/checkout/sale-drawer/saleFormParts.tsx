/*
 * Small building blocks for the sale forms: a titled section, two callouts and two validators. The
 * validators follow one convention, which is to return a message for a wrong value and undefined
 * for a good one.
 */
import type { ComponentProps, ReactNode } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

const section = css({ display: 'flex', flexDirection: 'column', gap: '150' });

export const SaleSection = ({
  title,
  qaType,
  children,
}: {
  title: string;
  qaType?: string;
  children: ReactNode;
}) => (
  <section className={section} data-qa={qaType}>
    <Text as="h3" font="header-xs-semibold" qaType={qaType && `${qaType}-title`}>
      {title}
    </Text>
    {children}
  </section>
);

/**
 * The link appears only if linkTo is given. Its text is fixed here, so the type doesn't let
 * callers pass one.
 */
export const ReportsChangeBanner = (link: Omit<ComponentProps<typeof Link>, 'text'>) => (
  <Callout variant="accent" hasIcon={false} description={__('Changes will be reflected in all reports.')}>
    {link.linkTo && <Link text={__('Learn more')} isExternal {...link} />}
  </Callout>
);

export const SaleWarningMessage = (props: {
  title: string;
  description?: ReactNode;
  children?: ReactNode;
}) => <Callout variant="warning" qaType="warning-message" {...props} />;

/**
 * Works on the trimmed text, so spaces alone fail while the number 0 passes.
 */
export const requiredValidator =
  (label = __('This field')) =>
  (value: unknown) =>
    String(value ?? '').trim() ? undefined : __('%{label} is required', { label });

/**
 * formValidators.email returns something truthy for a wrong address. An empty value gets the same
 * message.
 */
export const emailValidator = (value: string | null | undefined) =>
  !value?.trim() || formValidators.email(value) ? __('This is an incorrect email format') : undefined;
