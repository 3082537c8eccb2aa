import { createContext } from 'react';
import type { Employee } from '#src/core/entities/Employee.ts';
import type { TeamMemberDetails } from '#src/team/wire.ts';

export type Person = Employee & TeamMemberDetails;

/** A person who has asked to join. Their details are the form's initial values. */
export interface RequestToJoinUserAccount {
  firstName: string;
  lastName: string;
  email: string;
  mobileNumber?: string;
}

/** What the form's sections share, apart from the form's values. */
interface TeamMemberFormState {
  /** The stored person; missing for a new one. */
  person: Person | undefined;
  isUploading: boolean;
  setIsUploading: (isUploading: boolean) => void;
  navigateToSection: (key: string) => void;
}

export const TeamMemberFormContext = createContext<TeamMemberFormState>({
  person: undefined,
  isUploading: false,
  setIsUploading: () => {},
  navigateToSection: () => {},
});
