import { keyframes, recipe } from '#src/design-system/foundations/css.ts';

const appear = keyframes({ from: { opacity: '[0]' } });
const beat = keyframes({ '0%, 60%, 100%': { opacity: '[0.3]' }, '30%': { opacity: '[1]' } });

const look = recipe({
  base: {
    position: 'absolute',
    inset: '0',
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    gap: '50',
    pointerEvents: 'none',
    animation: `${appear} 0s 100ms backwards`,
    '& > span': {
      width: '75',
      height: '75',
      borderRadius: 'rounded',
      background: 'currentColor',
      animation: `${beat} 1.2s linear infinite`,
    },
    '& > :nth-child(2)': { opacity: '[0.6]', animationDelay: '0.16s' },
    '& > :nth-child(3)': { opacity: '[0.3]', animationDelay: '0.32s' },
  },
});

/** Three dots in the colour of the text they cover. */
export function ButtonLoader() {
  return (
    <span aria-hidden data-loader className={look()}>
      <span />
      <span />
      <span />
    </span>
  );
}
ButtonLoader.displayName = 'Quorvel.DesignSystem.ButtonLoader';
