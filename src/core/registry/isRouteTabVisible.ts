interface RouteTab {
  title?: string;
  hideRouteTab?: boolean;
}

/** A tab of an area's page appears in the navigation if it has a name and isn't hidden. */
export const isRouteTabVisible = ({ title, hideRouteTab = false }: RouteTab) =>
  Boolean(title) && !hideRouteTab;
