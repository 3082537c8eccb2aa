import type { Visit } from '#sandbox/http/Visit.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import type { RichWidget, StatDashboardData } from '#src/reports/wire.ts';
import type { Board } from './Board.ts';

interface Section {
  id: string;
  title: string;
  /** The rows of the layout. Each lists the widgets in its columns by number: "0,0,0" and "1,2,3". */
  desktop: readonly string[];
  tablet: readonly string[];
  widgets: (board: Board) => readonly RichWidget[];
}

/** The default export of a file `<name>.dashboard.ts`, in any area. */
export interface Dashboard {
  id: string;
  title: string;
  description: string;
  /** Needed in addition to the right to reports; one of them is enough. */
  rights?: readonly PermissionId[];
  /** Whether this business has it. */
  isOffered?: (visit: Visit) => boolean;
  isBeingSetUp?: (visit: Visit) => boolean;
  /** It is shown inside another area's view, and isn't in any list. */
  isEmbedded?: boolean;
  /** Where the head of an embedded one leads. */
  link?: { type: string; id: string; text: string };
  /** The quick filters that it offers. All of its sources know them. */
  filters: readonly string[];
  /** A single section fills the page; several become tabs. */
  sections?: readonly Section[];
  /** For a page whose widgets the application knows. */
  stats?: (board: Board) => StatDashboardData;
}
