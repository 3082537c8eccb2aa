export interface Client {
  id: string;
  businessId: string;
  firstName: string;
  lastName: string;
  email: string | null;
  mobileNumber: string | null;
  /** A warning that staff see beside the name. */
  blocked: boolean;
  createdAt: string;
}
