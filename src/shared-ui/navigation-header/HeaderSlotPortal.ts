import { HeaderActionPortal } from './HeaderActionPortal.tsx';

/** The name by which pages of the older kit know it. */
export const HeaderSlotPortal = HeaderActionPortal;
