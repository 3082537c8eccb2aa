/*
 * Shows the language form as a page that closes by going back.
 */
import { leaveLanguagePage } from './changeLanguage.ts';
import LanguageSelectionForm from './LanguageSelectionForm.tsx';

export default function LanguageSelectionPage() {
  return <LanguageSelectionForm onClose={leaveLanguagePage} />;
}
