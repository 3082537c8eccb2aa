// The support chat's own script, with its own state and its own place in the document. The page meets it only by the
// functions that it publishes here and by the event of `sendEmailInstead`.
import { createRoot } from 'react-dom/client';
import { closeAndEndChat, resumeChat, startChat } from './session.ts';
import { SupportChat } from './SupportChat.tsx';

const place = document.createElement('div');
// The chat can be used while a dialog is open, and pressing it doesn't close the dialog.
place.dataset.noCloseOverlay = '';
document.body.append(place);
createRoot(place).render(<SupportChat />);

window.QuorvelPremiumSupportWebchat = { startChat, resumeChat, closeAndEndChat };
