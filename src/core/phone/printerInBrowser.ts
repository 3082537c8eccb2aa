export async function printHtml({ html }: { html: string }): Promise<void> {
  const frame = document.createElement('iframe');
  // The document may contain text written by clients, so no scripts may run in it.
  frame.sandbox.add('allow-same-origin', 'allow-modals');
  frame.style.cssText = 'position: fixed; inset: auto 100% 100% auto; border: 0';
  frame.srcdoc = html;
  await new Promise((resolve) => {
    frame.onload = resolve;
    document.body.append(frame);
  });

  const page = frame.contentWindow!;
  // The event comes while the browser still holds the page. What goes on right then would leave the window frozen.
  const isOver = new Promise((resolve) =>
    page.addEventListener('afterprint', () => setTimeout(resolve), { once: true }),
  );
  page.print();
  await isOver;
  frame.remove();
}
