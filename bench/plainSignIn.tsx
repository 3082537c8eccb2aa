/*
 * Mounts a bare sign-in form, static and without handlers, in the element #form.
 */
import { createRoot } from 'react-dom/client';

createRoot(document.querySelector('#form')!).render(
  <form>
    <label>
      Email <input type="email" />
    </label>
    <label>
      Password <input type="password" />
    </label>
    <button>Sign in</button>
  </form>,
);
