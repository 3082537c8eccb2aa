import { useState } from 'react';
import { useSelector } from 'react-redux';
import { getGiftCardConfig, useLoadGiftCardConfig } from '#src/catalog/shared/giftCardConfig.ts';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { GiftCardSettingsForm } from './GiftCardSettingsForm.tsx';

function Attempt({ onRetry }: { onRetry: () => void }) {
  const { loading, error } = useLoadGiftCardConfig();
  const saved = useSelector(getGiftCardConfig);
  if (loading) return <SettingsPageSkeleton.Page variant="article" />;
  // A form would show the defaults, and "Save" would put them in the place of what couldn't be read.
  if (error) return <SettingsErrorPlaceholder onRetry={onRetry} />;
  return <GiftCardSettingsForm saved={saved} />;
}

export default function GiftCardSettingsPage() {
  const [attempt, setAttempt] = useState(0);
  return <Attempt key={attempt} onRetry={() => setAttempt(attempt + 1)} />;
}
