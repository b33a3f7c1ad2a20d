import type { Hono } from 'hono';
import { html } from 'hono/html';
import type { Asking } from './area';
import { page } from './page';
import type { Person } from './world/people';
import type { World } from './world/world';

function about({ note, profile }: Person): string {
  const place = profile.scope?.cityName ?? profile.scope?.countryName;
  const job = profile.role && [profile.role.title, place].filter(Boolean).join(', ');
  return [job, note].filter(Boolean).join('. ');
}

const choice = (person: Person) => html`
  <button name="person" value="${person.id}">
    <strong>${person.name}</strong>
    <span>${about(person)}</span>
  </button>`;

const choosing = (people: Person[], request: string) =>
  page(
    'Choose an account',
    html`
      <h1>Choose an account</h1>
      <p>This page stands in for Google. The people are invented, and no password is needed.</p>
      <form method="post" action="/sandbox/google?request=${request}">
        <div class="choices">${people.map(choice)}</div>
        <div class="foot"><button name="person" value="">Cancel</button></div>
      </form>`,
  );

const expired = page(
  'Start again',
  html`
    <h1>Start again</h1>
    <p>This sign-in has already been used or was begun before the sandbox started. Go back to
      Vemora and tap “Continue with Google”.</p>`,
);

/** Google's part in a sign-in: the person chooses an account there and is sent back. */
export function googlePage(app: Hono<Asking>, world: World) {
  app.get('/sandbox/google', (c) => {
    const request = c.req.query('request') ?? '';
    if (!world.google.isOpen(request)) return c.html(expired, 410);
    return c.html(choosing(Object.values(world.people), request));
  });

  app.post('/sandbox/google', async (c) => {
    const { person } = await c.req.parseBody();
    const chosen = typeof person === 'string' ? world.person(person) : undefined;
    const back = world.google.choose(c.req.query('request') ?? '', chosen?.id ?? null);
    return back ? c.redirect(back, 303) : c.html(expired, 410);
  });
}
