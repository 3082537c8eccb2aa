/*
 * Makes the logo pressable: the hook chooses the wrapping component and splits the props between
 * it and the logo, while `qaType` goes to the wrapper.
 */
import type { ComponentProps } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { Logo } from '#src/design-system/logo/Logo.tsx';

export function ClickableLogo({
  qaType,
  ...rest
}: ComponentProps<typeof Logo> & Pick<ActionProps, 'onAction' | 'linkTo'>) {
  const { Component, actionProps, restProps } = useActionComponent(rest);
  return (
    <Component {...actionProps} qaType={qaType}>
      <Logo {...restProps} />
    </Component>
  );
}
