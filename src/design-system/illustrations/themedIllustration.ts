/** A picture that the dark theme may draw in a way of its own. */
export interface ThemedIllustration {
  light: string;
  dark?: string;
}

/** "accent" has no pictures of its own and takes the light ones. */
export const pickThemedImage = ({ light, dark }: ThemedIllustration, theme: string | undefined) =>
  (theme === 'dark' && dark) || light;
