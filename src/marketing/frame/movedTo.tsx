import { Redirect } from '#src/core/routing/Redirect.tsx';

/** For an address that mails and bookmarks still name: leads to the page that does its job today. */
export const movedTo = (today: string) =>
  function MovedPage() {
    return <Redirect to={today} />;
  };
