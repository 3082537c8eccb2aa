/*
 * Shows the suggested language as a page that closes by going back.
 */
import { leaveLanguagePage } from './changeLanguage.ts';
import { SuggestedLanguageForm } from './SuggestedLanguageForm.tsx';

export default function SuggestedLanguagePage() {
  return <SuggestedLanguageForm onClose={leaveLanguagePage} />;
}
