/*
 * Copies the commission campaigns of a colleague to one employee, in a dialog opened through a
 * modal route. The shared copy dialog handles choosing and confirming, and this code supplies the
 * colleagues to choose from, a preview of the chosen one's active campaigns and the copy request
 * itself. The preview takes the chosen id from the dialog's context, so it has to be rendered
 * inside that dialog.
 */
import { useState } from 'react';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  copyCampaigns,
  useActiveCommissionCampaigns,
  useCommissionCampaigns,
  useTeamMembersWithCommissionCampaigns,
} from '#src/team/commissions/commissionCampaigns.ts';
import { describeTerms } from '#src/team/commissions/commissionTerms.ts';
import { __ } from '#src/team/texts.ts';
import { CopyTeamMemberSettings } from './CopyTeamMemberSettings.tsx';

interface CopyCommissionProps {
  employee: { id: string; name: string };
}

function Preview({ employee }: CopyCommissionProps) {
  const { selectedTeamMemberId } = CopyTeamMemberSettings.useContext();
  // The empty list as a fallback lets the next hook run while there is no data. The returns for
  // loading and failure come after the hooks, since React needs the same hooks on each render.
  const { data = [], error, isLoading, retry } = useCommissionCampaigns(selectedTeamMemberId);
  const campaigns = useActiveCommissionCampaigns(data);
  const { money, day, today } = useBusinessFormats();
  if (isLoading) return <Skeleton height={96} />;
  if (error) return <LoadFailure error={error} onRetry={retry} />;
  // The start shown is never before today. Viewed on the 10th, a campaign that began on the 1st
  // reads as from the 10th, while one that begins on the 20th keeps its own date.
  return (
    <Flex direction="vertical" gap="200">
      <DescriptionList>
        {campaigns.map((campaign) => (
          <DescriptionList.Item
            key={campaign.id}
            title={describeTerms(campaign, money)}
            description={__('From %{start}', {
              start: day(campaign.validFrom > today() ? campaign.validFrom : today()),
            })}
          />
        ))}
      </DescriptionList>
      <Callout
        description={__('Starting today, this will replace %{name}’s current commission.', {
          name: employee.name,
        })}
      />
    </Flex>
  );
}

function CopyCommission({ employee, closeModal }: CopyCommissionProps & RoutedModalProps) {
  const { teamMembersWithCampaigns } = useTeamMembersWithCommissionCampaigns(employee.id);
  // If it is copied twice, the second copy replaces the first.
  const withKey = useIdempotencyKey<string>(() => false);
  // React calls a function passed to useState, so the outer arrow is needed to store the inner
  // one; without it, closeModal would run during the first render. The stored function keeps its
  // identity between renders.
  const [close] = useState(() => () => closeModal());
  // In onApply, id is the colleague copied from and employee.id is the one copied to. Swapping
  // them would replace the colleague's commission instead.
  return (
    <CopyTeamMemberSettings
      teamMembersDict={teamMembersWithCampaigns}
      onClose={close}
      onApply={({ id }) =>
        withOutcome(
          withKey(id, (key) => copyCampaigns(id, employee.id, key)),
          {
            done: __('Commission copied'),
            failed: __('The commission couldn’t be copied. Please try again.'),
          },
        )
      }
    >
      <CopyTeamMemberSettings.List
        title={__('Select team member')}
        description={__('Choose which team member to copy commission from')}
      />
      <CopyTeamMemberSettings.Select
        title={__('Copy commission to %{employeeName}', { employeeName: employee.name })}
      >
        <Preview employee={employee} />
      </CopyTeamMemberSettings.Select>
    </CopyTeamMemberSettings>
  );
}

/**
 * Whoever opens the dialog passes the employee; closeModal comes from the modal route.
 */
export const CopyCommissionModal = createModalRoute<CopyCommissionProps>(CopyCommission, 'copy-commission');
