/*
 * Shows the current troubles with a button for each choice, and takes changes both from those
 * buttons and as JSON. Both ways end in the same `Switches` that the misbehaving middleware reads
 * on each request. The page itself isn't a service path, so it still answers while everything else
 * is "gone".
 */
import type { Hono } from 'hono';
import { html } from 'hono/html';
import type { Asking } from './area';
import { page } from './page';
import type { Switches, Trouble } from './switches';

const CHOICES: [label: string, effect: string, trouble: Trouble][] = [
  ['Working', 'Everything answers at once', {}],
  ['Slow', 'Every answer takes 3 seconds', { slowMs: 3000 }],
  ['Failing', 'Every request fails', { fail: true }],
  ['Gone', 'No connection to the service', { gone: true }],
  ['Empty', 'Every list comes without entries, as on the first day', { empty: true }],
];

/**
 * A slow service reads as `/ {"slowMs":3000}`; without any trouble the text is "working".
 */
const now = (switches: Switches) => {
  const troubles = Object.entries(switches.list());
  return (
    troubles.map(([path, trouble]) => `${path} ${JSON.stringify(trouble)}`).join(', ') || 'working'
  );
};

/** The switches over HTTP, and a page with buttons for them. */
export function switchesPage(app: Hono<Asking>, switches: Switches) {
  app.get('/sandbox', (c) =>
    c.html(
      page(
        'Sandbox',
        html`
          <h1>How is the service today?</h1>
          <p>Now: ${now(switches)}</p>
          <div class="choices">
            ${CHOICES.map(
              ([label, effect, trouble]) => html`
                <form method="post" action="/sandbox/switches">
                  <button name="trouble" value="${JSON.stringify(trouble)}">
                    <strong>${label}</strong><span>${effect}</span>
                  </button>
                </form>`,
            )}
          </div>`,
      ),
    ),
  );

  app.post('/sandbox/switches', async (c) => {
    // The buttons post a form whose `trouble` field is JSON text, while a JSON body carries the
    // trouble's fields and an optional path directly.
    const pressed = !c.req.header('Content-Type')?.includes('json');
    const { path, ...trouble }: Trouble & { path?: string } = pressed
      ? JSON.parse(String((await c.req.parseBody()).trouble ?? '{}'))
      : await c.req.json();
    // "Working" sends `{}` without a path and so clears the troubles of every path. With a path,
    // `{}` puts only that path right.
    if (path === undefined && Object.keys(trouble).length === 0) switches.clear();
    else switches.set(trouble, path);
    // The 303 makes the browser fetch the page anew, so reloading it doesn't post again.
    return pressed ? c.redirect('/sandbox', 303) : c.json(switches.list());
  });
}
