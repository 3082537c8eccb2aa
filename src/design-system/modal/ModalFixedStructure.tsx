import './modal.css';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

/** Takes the whole height of a full-screen modal, for the steps of a wizard. */
export function ModalFixedStructure(props: HtmlProps<'div'>) {
  return <div {...getHtmlProps(props, 's-mfs__wrapper')} />;
}
ModalFixedStructure.displayName = 'Quorvel.DesignSystem.ModalFixedStructure';
