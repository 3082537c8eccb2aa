// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two nested hearts under the even-odd rule: a point inside both is crossed twice and stays empty,
 * which leaves an outline. Dropping the second subpath would give a solid heart. JSX needs the
 * camelCase fillRule and clipRule spellings.
 */
export function HeartIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M22.25 5C19.669 5 17.409 6.11 16 7.986C14.591 6.11 12.331 5 9.75 5A7.759 7.759 0 0 0 2 12.75C2 21.5 14.974 28.583 15.526 28.875a1 1 0 0 0 .948 0C17.026 28.583 30 21.5 30 12.75A7.759 7.759 0 0 0 22.25 5ZM16 26.85c-2.282-1.33-12-7.389-12-14.1A5.758 5.758 0 0 1 9.75 7c2.431 0 4.473 1.295 5.325 3.375a1 1 0 0 0 1.85 0C17.778 8.291 19.819 7 22.25 7A5.758 5.758 0 0 1 28 12.75c0 6.701-9.72 12.769-12 14.1Z" /></svg>
    </Icon>
  );
}
HeartIcon.displayName = 'Quorvel.DesignIcons.HeartIcon';
