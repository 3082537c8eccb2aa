import { css, cx } from '#src/design-system/foundations/css.ts';

/** Five columns of bookings: hue, top and height, in a day with a height of 900. */
const COLUMNS = [
  'blue -56 152,lavender 104 96,blue 288 208,yellow 504 40,blue 552 152,lavender 712 208',
  'purple -112 264,purple 160 152,indigo 320 96,purple 528 320,lavender 856 208',
  'pink -24 96,pink 80 152,blood-orange 240 40,pink 288 152,pink 608 208,pink 824 96',
  'teal -80 152,teal 80 96,green 184 152,teal 392 96,teal 496 152,green 656 96,teal 864 208',
  'amber 56 208,amber 272 152,orange 432 264,amber 808 264',
];
const NOW = 336;

const share = (length: number) => `${length / 9}%`;

const day = css({
  display: 'flex',
  overflow: 'hidden',
  paddingInlineStart: '[8%]',
  background: 'background.pageFaded',
});
const column = css({
  position: 'relative',
  flexGrow: 1,
  borderInlineStart: '1px solid var(--color-border-neutral-faded)',
});
const box = css({
  position: 'absolute',
  insetInline: '50',
  borderRadius: 'm',
  borderInlineStart: '4px solid',
});
const nowLine = css({
  position: 'absolute',
  insetInline: '0',
  height: '[2px]',
  background: 'background.accent',
});

function lookOf(booking: string) {
  const [hue, top, height] = booking.split(' ');
  const tone = (step: string) => `var(--color-custom-${hue}-${step})`;
  // Safari ignores steps beyond the box.
  const past = Math.min(100, Math.max(0, ((NOW - Number(top)) / Number(height)) * 100));
  return {
    top: share(Number(top)),
    height: share(Number(height)),
    borderColor: tone('default'),
    background: `linear-gradient(${tone('50')} ${past}%, ${tone('100')} ${past}%)`,
  };
}

/** A picture of a salon's day. It is drawn in the page, so it needs no download and follows the theme. */
export const DayMosaic = ({ className }: { className: string }) => (
  <div className={cx(day, className)} aria-hidden>
    {COLUMNS.map((bookings) => (
      <div key={bookings} className={column}>
        {bookings.split(',').map((booking) => (
          <div key={booking} className={box} style={lookOf(booking)} />
        ))}
      </div>
    ))}
    <div className={nowLine} style={{ top: share(NOW) }} />
  </div>
);
