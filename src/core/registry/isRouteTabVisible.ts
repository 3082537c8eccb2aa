interface RouteTab {
  title?: string;
  hideRouteTab?: boolean;
}

/** A tab of an area's page shows in the navigation once it has a name and nobody hides it. */
export const isRouteTabVisible = ({ title, hideRouteTab = false }: RouteTab) =>
  Boolean(title) && !hideRouteTab;
