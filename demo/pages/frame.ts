/*
 * Wraps the body of a page in a common HTML frame with a column of at most 480 pixels and base
 * styles for text, cards and buttons. The colour is set once on the root element as `--theme`,
 * where `.button` and the body's own rules can read it. The body comes after these styles, so a
 * page can override a rule of equal specificity.
 */
import { html } from 'hono/html'

/**
 * A body has to come from `html`. Hono would escape a plain string and show its tags as text.
 */
type Markup = ReturnType<typeof html>

/** A page of the school's web site, in its colour. */
export const webPage = (title: string, colour: string, body: Markup) =>
  html`<!doctype html>
    <html lang="zh-CN" style="--theme: ${colour}">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${title}</title>
      <style>
        * {
          box-sizing: border-box;
          margin: 0;
        }
        body {
          max-width: 480px;
          margin: 0 auto;
          padding: 12px 12px 32px;
          font:
            14px/1.6 system-ui,
            sans-serif;
          color: #1f2637;
          background: #f4f6fa;
        }
        img {
          display: block;
        }
        a {
          color: inherit;
          text-decoration: none;
        }
        h1 {
          font-size: 20px;
        }
        h2 {
          margin: 20px 4px 8px;
          font-size: 17px;
        }
        small {
          color: #687084;
          font-size: 12px;
        }
        .card {
          padding: 16px;
          border-radius: 14px;
          background: #fff;
        }
        .card + .card {
          margin-top: 12px;
        }
        .button {
          display: block;
          padding: 11px 24px;
          border-radius: 24px;
          background: var(--theme);
          color: #fff;
          font-size: 16px;
          font-weight: 600;
          text-align: center;
        }
      </style>
      ${body}
    </html>`
