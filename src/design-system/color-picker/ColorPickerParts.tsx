import './colorPicker.css';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { hsvToHex } from '#src/design-system/foundations/colorValues.ts';

export const HUE_MAX = 360;

/** Saturation from left to right, brightness from the bottom up. */
export const Box = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, 'mi-col__box-container')} />;
Box.displayName = 'Quorvel.DesignSystem.ColorPicker.Box';

function Background({ hue = 0, ...rest }: HtmlProps<'div', { hue?: number }>) {
  return (
    <div {...getHtmlProps(rest, 'mi-col__box')} style={{ background: hsvToHex(hue) }}>
      <div className="mi-col__saturation">
        <div className="mi-col__lightness" />
      </div>
    </div>
  );
}
Background.displayName = 'Quorvel.DesignSystem.ColorPicker.Box.Background';
Box.Background = Background;

/** The hues, from 360 at the left to 0 at the right. */
export function Bar({ ref, children, ...rest }: HtmlProps<'div'>) {
  return (
    <div {...getHtmlProps(rest, 'mi-col__bar-container')}>
      <div ref={ref} className="mi-col__bar">
        {children}
      </div>
    </div>
  );
}
Bar.displayName = 'Quorvel.DesignSystem.ColorPicker.Bar';

type HandleProps = HtmlProps<'div', { hue?: number; saturation?: number; brightness?: number }>;

/** With a hue, the handle is on the bar; without one, in the box. */
export function Handle({ hue, saturation = 0, brightness, ...rest }: HandleProps) {
  const { style, ...attributes } = getHtmlProps(rest, 'mi-col__handle');
  const place = {
    left: `${hue === undefined ? saturation : ((HUE_MAX - hue) * 100) / HUE_MAX}%`,
    top: brightness === undefined ? undefined : `${100 - brightness}%`,
    backgroundColor: hue === undefined ? undefined : `hsl(${hue}, 100%, 50%)`,
  };
  return <div {...attributes} style={{ ...place, ...style }} />;
}
