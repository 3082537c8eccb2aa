import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

const SQUARE =
  'M6.5 5h6A1.5 1.5 0 0 1 14 6.5v6a1.5 1.5 0 0 1-1.5 1.5h-6A1.5 1.5 0 0 1 5 12.5v-6A1.5 1.5 0 0 1 6.5 5Z';
const HOLE = 'M7 7v5h5V7Z';

const fourTimes = (path: string) =>
  function Squares(props: IconProps) {
    return (
      <Icon {...props}>
        <svg fill="currentColor" viewBox="0 0 32 32">
          {['0 0', '13 0', '0 13', '13 13'].map((way) => (
            <path key={way} d={path} transform={`translate(${way})`} />
          ))}
        </svg>
      </Icon>
    );
  };

/** Four tiles, like the pages in the phone's menu. */
export const MenuIcon = fourTimes(SQUARE + HOLE);
/** Set it while the menu is open. */
export const ActiveMenuIcon = fourTimes(SQUARE);
