import { page } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

/** Stands in for the site that hosts the platform's videos. */
export default restDomain(
  {
    'GET /:name': () =>
      page(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<title>Video</title>
<style>
  body { margin: 0; height: 100vh; display: grid; place-items: center; font: 600 1.25rem system-ui; color: #fff;
    text-align: center;
    background: linear-gradient(120deg, #7b69ff, #ff6dfd, #7b69ff) 0 0 / 300% 100%; animation: play 8s linear infinite }
  @keyframes play { to { background-position: 300% 0 } }
  @media (prefers-reduced-motion: reduce) { body { animation: none } }
</style>
<p>This is where the video would play.</p>`),
  },
  '/videos',
);
