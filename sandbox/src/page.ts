import { html } from 'hono/html';

type Markup = ReturnType<typeof html>;

const STYLE = html`<style>
  body { margin: 0; background: #f4f5f7; color: #1c2330; font: 16px/1.45 system-ui, sans-serif; }
  main { max-width: 860px; margin: 0 auto; padding: 24px 16px 0; }
  h1 { margin: 0 0 8px; font-size: 26px; }
  p { margin: 0 0 20px; color: #4d5768; }
  .choices { display: grid; gap: 8px; grid-template-columns: repeat(auto-fill, minmax(min(100%, 340px), 1fr)); }
  button { display: block; width: 100%; min-height: 48px; padding: 10px 16px; border: 1px solid #c5cbd6;
    border-radius: 10px; background: #fff; color: inherit; font: inherit; text-align: left; cursor: pointer; }
  button:hover { background: #eef3fd; }
  button:focus-visible { outline: 3px solid #1a5fd0; outline-offset: 1px; }
  button span { display: block; color: #4d5768; font-size: 14px; }
  .foot { position: sticky; bottom: 0; padding: 12px 0; background: #f4f5f7; }
  .foot button { text-align: center; }
  html { scroll-padding-bottom: 88px; }
</style>`;

/** A page of the sandbox's own. */
export const page = (title: string, content: Markup) => html`<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>${title}</title>
    ${STYLE}
  </head>
  <body><main>${content}</main></body>
</html>`;
