/** What somebody has done. Areas add what has really happened, such as the money that `moved`, for their laws. */
export interface Step {
  did: string;
}

/** What people know without asking the salon. Areas add to it, and compare it with what the salon says. */
export interface Known {}
