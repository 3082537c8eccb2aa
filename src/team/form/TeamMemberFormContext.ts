import { createContext } from 'react';
import type { Employee } from '#src/core/entities/Employee.ts';
import type { TeamMemberDetails } from '#src/team/wire.ts';

export type Person = Employee & TeamMemberDetails;

/** Somebody who has asked to join, and whom the form begins with. */
export interface RequestToJoinUserAccount {
  firstName: string;
  lastName: string;
  email: string;
  mobileNumber?: string;
}

/** What the form's sections share beside its values. */
export interface TeamMemberFormState {
  /** As they are stored; nothing for somebody new. */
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
