/*
 * Offers common email domains as pills and reports the chosen one to the parent, which builds the
 * address from it.
 */
import { __ } from '#src/accounts/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Pill, PillText } from '#src/shared-ui/pills/Pill.tsx';
import { PillScrollWrapper } from '#src/shared-ui/pills/PillScrollWrapper.tsx';
import { commonEmailDomains } from './emailDomains.ts';

const place = css({ minWidth: '0', marginBlockEnd: '-200' });

interface EmailDomainPillsProps {
  /**
   * Undefined if the location couldn't be determined; the pills are shown all the same.
   */
  countryCode?: string;
  /**
   * Receives the bare domain: the @ is drawn for display and isn't part of the value.
   */
  onPillClick: (domain: string) => void;
}

export default function EmailDomainPills({ countryCode, onPillClick }: EmailDomainPillsProps) {
  return (
    <fieldset aria-label={__('Common email domains')} className={place}>
      <PillScrollWrapper>
        {commonEmailDomains(countryCode).map((domain) => (
          <Pill key={domain} onAction={() => onPillClick(domain)}>
            <PillText>
              <bdi dir="ltr">@{domain}</bdi>
            </PillText>
          </Pill>
        ))}
      </PillScrollWrapper>
    </fieldset>
  );
}
