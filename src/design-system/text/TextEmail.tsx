/** An email address. Where it needs two lines, the second one begins after the "@". */
export function TextEmail({ children }: { children: string }) {
  const domain = children.lastIndexOf('@') + 1;
  return (
    <>
      {children.slice(0, domain)}
      <wbr />
      {children.slice(domain)}
    </>
  );
}
TextEmail.displayName = 'Quorvel.DesignSystem.TextEmail';
