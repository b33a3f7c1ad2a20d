import { withDeadline } from './deadline';

/** A page names the scripts that it begins with. What stands in them gives them their names. */
const SCRIPTS = /\/_expo\/[^"]+\.js/g;

/** Enough for one small page on a slow line. */
const LONGEST_LOOK_MS = 10_000;

async function pageOfHost(): Promise<string> {
  const answer = await fetch('/', { cache: 'no-store' });
  return answer.ok ? answer.text() : '';
}

/** Whether the host has a newer release than this page: then it no longer has all the scripts of this one. */
export async function hasNewRelease(): Promise<boolean> {
  const page = await withDeadline(pageOfHost(), LONGEST_LOOK_MS, '').catch(() => '');
  const isOurs = (script: string) =>
    document.querySelector(`[src="${script}"], [content="${script}"]`) !== null;
  return !(page.match(SCRIPTS) ?? []).every(isOurs);
}

/**
 * Opens the new release at the same address, and gives whether it does. It looks again first: where the host can't be
 * reached by now, nothing would be left of the page. And who has gone on meanwhile may be typing there.
 */
export async function openNewRelease(): Promise<boolean> {
  const { href } = window.location;
  const opens = (await hasNewRelease()) && window.location.href === href;
  if (opens) window.location.reload();
  return opens;
}
