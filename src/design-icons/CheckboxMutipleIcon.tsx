// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a ticked checkbox in front of a second one offset to the upper right. Both boxes share
 * one silhouette, and evenodd cuts out the front opening and the L-shaped part of the rear one
 * that remains in view. The tick is a separate path painted in the front opening.
 */
export function CheckboxMutipleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M10 10V6q0-.828.586-1.414Q11.172 4 12 4H26q.828 0 1.414.586Q28 5.172 28 6V20q0 .828-.586 1.414Q26.828 22 26 22H22v4q0 .828-.586 1.414Q20.828 28 20 28H6q-.828 0-1.414-.586Q4 26.828 4 26V12q0-.828.586-1.414Q5.172 10 6 10h4Zm1 2H6V26H20V12H11Zm11 8V12q0-.828-.586-1.414Q20.828 10 20 10H12V6H26V20H22Z" /><path fillRule="evenodd" clipRule="evenodd" d="M11.962 20.548l-1.755-1.755A1 1 0 0 0 9.5 18.5a1 1 0 0 0-.707.293a1 1 0 0 0 0 1.414l2.5 2.5a1 1 0 0 0 1.414 0a1 1 0 0 0 .036-.038l4.5-5a1 1 0 0 0-.074-1.412a1 1 0 0 0-1.412.074l-3.795 4.217Z" /></svg>
    </Icon>
  );
}
CheckboxMutipleIcon.displayName = 'Quorvel.DesignIcons.CheckboxMutipleIcon';
