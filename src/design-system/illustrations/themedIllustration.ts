/** A picture that can have its own version for the dark theme. */
export interface ThemedIllustration {
  light: string;
  dark?: string;
}

/** "accent" has no pictures of its own and uses the light ones. */
export const pickThemedImage = ({ light, dark }: ThemedIllustration, theme: string | undefined) =>
  (theme === 'dark' && dark) || light;
