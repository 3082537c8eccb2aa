import { ApiModel } from '#src/core/store/ApiModel.ts';

/** A business that the person works in, or has worked in. */
export interface Workspace {
  id: string;
  providerId: string;
  /** The person's team member there. */
  employeeId: string;
  name: string;
  active: boolean;
  status: string;
  /** When the status last changed. */
  stateCreatedAt: string;
  /** The location whose picture represents the workspace. */
  locationId: string | null;
  isPublished: boolean;
}

export const Workspace = new ApiModel<Workspace>({ modelName: 'Workspace', jsonApiType: 'workspaces' });
