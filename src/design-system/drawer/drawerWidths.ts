/** The width of the view beside the main one, in px. */
export const DRAWER_SECONDARY_WIDTHS = { sidebarSmall: 160, menu: 216, sidebar: 320 } as const;

/** The least width of a menu column, in px. */
export const DRAWER_WIDTHS = { default: 132, wideMenu: 320 } as const;
