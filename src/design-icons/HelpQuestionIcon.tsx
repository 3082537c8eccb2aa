// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

export function HelpQuestionIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M17.5 22.5A1.5 1.5 0 1 1 16 21a1.5 1.5 0 0 1 1.5 1.5Z" /><path fillRule="evenodd" clipRule="evenodd" d="M16 9c-2.757 0-5 2.019-5 4.5V14a1 1 0 0 0 2 0v-.5c0-1.375 1.346-2.5 3-2.5c1.654 0 3 1.125 3 2.5c0 1.375-1.346 2.5-3 2.5a1 1 0 0 0-1 1v1a1 1 0 0 0 2 0v-.09c2.28-.419 4-2.237 4-4.41C21 11.019 18.758 9 16 9Zm13 7A13 13 0 1 1 16 3A13.014 13.014 0 0 1 29 16Zm-2 0A11 11 0 1 0 16 27A11.013 11.013 0 0 0 27 16Z" /></svg>
    </Icon>
  );
}
HelpQuestionIcon.displayName = 'Quorvel.DesignIcons.HelpQuestionIcon';
