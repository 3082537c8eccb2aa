import type { AllHTMLAttributes, ComponentProps, CSSProperties, ElementType, JSX, Ref } from 'react';
import { css, cx, type StyleObject } from '#src/design-system/foundations/css.ts';

export type InlineStyle = CSSProperties & { [variable: `--${string}`]: string | number | undefined };

/** The properties that every component has besides its own. */
export interface CommonProps {
  /** Becomes `data-qa` on the root element. */
  qaType?: string;
  /** Overrides the component's own look. */
  css?: StyleObject;
  className?: string;
  unsafeClassName?: string;
  style?: InlineStyle;
  unsafeStyle?: InlineStyle;
}

/** The properties of a component with a fixed root: its own, the common ones and the element's attributes. */
export type HtmlProps<Root extends keyof JSX.IntrinsicElements, Own = unknown> = Own &
  CommonProps &
  Omit<ComponentProps<Root>, keyof Own | keyof CommonProps>;

/** The same for a component whose caller chooses the element with `as`. */
export type AnyElementProps<Own = unknown> = Own &
  CommonProps & { as?: ElementType; ref?: Ref<HTMLElement> } & Omit<
    AllHTMLAttributes<HTMLElement>,
    keyof Own | keyof CommonProps | 'as'
  >;

export const getQaProps = (qaType?: string) => (qaType ? { 'data-qa': qaType } : {});

/** Returns a derived test id only if the component itself has one. */
export const getQaId = (derived: string, base: string | undefined | null | false) =>
  base ? derived : undefined;

/** The caller's inline styles; `unsafeStyle` wins. */
export const getStyleProps = ({ style, unsafeStyle }: CommonProps) => ({
  style: unsafeStyle ? { ...style, ...unsafeStyle } : style,
});

/**
 * The attributes of a component's root element. The order of its classes: the component's own, those of `css`,
 * `className`, `unsafeClassName`. Components remove their own properties first.
 */
export function getHtmlProps<Props extends CommonProps>(
  props: Props,
  ...ownClassNames: Parameters<typeof cx>
) {
  const { qaType, css: look, className, unsafeClassName, style, unsafeStyle, ...attributes } = props;
  return {
    ...attributes,
    ...getQaProps(qaType),
    ...getStyleProps({ style, unsafeStyle }),
    className: cx(...ownClassNames, look && css(look), className, unsafeClassName) || undefined,
  };
}

const ATTRIBUTE =
  /^(id|role|title|lang|dir|hidden|inert|tabIndex|draggable|spellCheck|translate|contentEditable|(aria|data)-.+)$/;
const HANDLER =
  /^on(Click|DoubleClick|AuxClick|ContextMenu|Mouse|Pointer|GotPointer|LostPointer|Touch|Key|Focus|Blur|BeforeInput|Input|Change|Invalid|Submit|Reset|Scroll|Wheel|Drag|Drop|Copy|Cut|Paste|Composition|Animation|Transition|Load|Error)[A-Z]?\w*$/;

/** Keeps only attributes that any element accepts: id, role, `aria-*`, `data-*`, handlers and the like. */
export const getDomProps = (props: object): Record<string, unknown> =>
  Object.fromEntries(Object.entries(props).filter(([name]) => ATTRIBUTE.test(name) || HANDLER.test(name)));

/** Separates the look, which goes to a control's wrapper, from the rest, which goes to the control. */
export function splitStylingProps<Props extends CommonProps>(props: Props) {
  const { className, unsafeClassName, style, unsafeStyle, ...rest } = props;
  return { styling: { className, unsafeClassName, style, unsafeStyle }, rest };
}
