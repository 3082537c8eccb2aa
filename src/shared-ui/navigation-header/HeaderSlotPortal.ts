import { HeaderActionPortal } from './HeaderActionPortal.tsx';

/** The name that older pages use. */
export const HeaderSlotPortal = HeaderActionPortal;
