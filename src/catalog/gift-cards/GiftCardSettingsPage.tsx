import { useSelector } from 'react-redux';
import { __ } from '#src/catalog/texts.ts';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { getGiftCardConfig, useLoadGiftCardConfig } from './giftCardConfig.ts';
import { GiftCardSettingsForm } from './GiftCardSettingsForm.tsx';

export default function GiftCardSettingsPage() {
  const { loading, error, retry } = useLoadGiftCardConfig();
  const saved = useSelector(getGiftCardConfig);
  if (loading) return <SettingsPageSkeleton.Page variant="article" />;
  // The form isn't shown after an error: it would have the default values, and saving would overwrite the real ones.
  if (error)
    return (
      <SettingsErrorPlaceholder
        description={__('Could not load gift cards settings. Please try again later.')}
        error={error}
        onRetry={retry}
      />
    );
  return <GiftCardSettingsForm saved={saved} />;
}
