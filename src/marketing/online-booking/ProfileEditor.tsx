/*
 * Edits a marketplace profile in a wizard, either one part of it or, during setup, every part in
 * turn with publishing at the end. ProfileEditor takes the mode from the path and the part from
 * the route. Flow reads the location and the profile, builds the steps and shares the data, a
 * reload and a way to close through ProfileFlowContext. The steps depend on that context, so they
 * are handed to the wizard only after both reads have delivered.
 */
import { useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { Location } from '#src/core/entities/Location.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { onlineLocationEditPath, onlineLocationPath, onlineLocationSetupPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { PROFILE_PARTS, type ProfilePart } from '#src/marketing/wire.ts';
import { readLocation } from '#src/settings/shared/locations.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { readMarketplaceProfile } from './marketplaceProfile.ts';
import { ProfileFlowContext } from './ProfileFlowContext.ts';
import { AboutStep, AddressStep, BusinessTypesStep, OpeningHoursStep, TeamStep } from './profileSteps.tsx';
import { ProfileImagesStep } from './ProfileImagesStep.tsx';
import { PublishStep } from './PublishStep.tsx';

/**
 * Typed as a full record, so a new ProfilePart doesn't compile until it has a step here. The order
 * of the steps comes from PROFILE_PARTS and not from this object.
 */
const STEPS: Record<ProfilePart, () => React.ReactNode> = {
  about: AboutStep,
  address: AddressStep,
  'opening-hours': OpeningHoursStep,
  'business-types': BusinessTypesStep,
  images: ProfileImagesStep,
  team: TeamStep,
};

/**
 * The cast widens the list so that includes accepts a step that is no part, or undefined.
 */
const isPart = (step: string | undefined): step is ProfilePart =>
  (PROFILE_PARTS as readonly (string | undefined)[]).includes(step);

function Flow({ id, part }: { id: string; part?: ProfilePart }) {
  const location = useRecord(Location, id, readLocation);
  const profile = useNewestRead(id, readMarketplaceProfile);
  const close = () => navigateBack(onlineLocationPath(id), { strict: true });
  const retry = () => {
    // Repeats only what failed, so a record that has already arrived isn't read again.
    if (location.error) void location.retry();
    if (profile.error) void profile.retry();
  };

  // While either record is missing the context holds no flow, and useProfileFlow throws on that.
  // This is why the list of steps stays empty for as long.
  const isThere = location.data && profile.data;
  const parts = part ? [part] : PROFILE_PARTS;
  const steps = parts.map((step) => {
    const Step = STEPS[step];
    return { id: step, content: <Step /> };
  });
  return (
    <ProfileFlowContext
      value={
        isThere && {
          location: location.data,
          profile: profile.data!,
          reload: profile.reload,
          isSingle: part !== undefined,
          close,
        }
      }
    >
      <WizardModal
        title={part ? __('Marketplace profile') : __('New marketplace profile')}
        basePath={part ? onlineLocationEditPath(id) : onlineLocationSetupPath(id)}
        onClose={close}
        waiting={!isThere && { error: location.error ?? profile.error, retry }}
        steps={isThere ? [...steps, ...(part ? [] : [{ id: 'publish', content: <PublishStep /> }])] : []}
      />
    </ProfileFlowContext>
  );
}

/** One part of what clients see of a location; before the first publishing, all of them in turn. */
export default function ProfileEditor() {
  const { id = '', step } = useRouteParams();
  // Decided only once, so that going from step to step doesn't change it.
  const [isSetup] = useState(() =>
    currentHistory().location.pathname.startsWith(onlineLocationSetupPath(id)),
  );
  // An unknown or absent step falls back to the first part. During setup that does no harm, as the
  // part is then neither passed on nor used in the key.
  const part = isPart(step) ? step : PROFILE_PARTS[0];
  // A new key starts Flow afresh. When one part is edited, the key changes with the part; during
  // setup it is the id alone, so going from step to step keeps Flow mounted along with what it has
  // read.
  return (
    <PermissionGate keys="online_booking" withPlaceholder>
      <Flow key={isSetup ? id : `${id} ${part}`} id={id} part={isSetup ? undefined : part} />
    </PermissionGate>
  );
}
