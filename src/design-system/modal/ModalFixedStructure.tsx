import './modal.css';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

/** Fills the height of a full-screen modal, for the steps of a wizard. */
export function ModalFixedStructure(props: HtmlProps<'div'>) {
  return <div {...getHtmlProps(props, 's-mfs__wrapper')} />;
}
ModalFixedStructure.displayName = 'Quorvel.DesignSystem.ModalFixedStructure';
