/** A piece of HTML from anywhere, with the look that its screen gives it. */
export interface HtmlText {
  html: string;
  /** A style sheet of our own. */
  css: string;
  title?: string;
  /** The width for which the text was written, if not the phone's. */
  width?: number;
}

export interface HtmlViewProps extends HtmlText {
  /** As high as its text, for a place in a list. Else it fills the room that it is given, and scrolls. */
  fitsText?: boolean;
  onLoading?: (isLoading: boolean) => void;
}

/** It comes before the text, which can add rules of its own but lift none. */
const POLICY = "script-src 'none'; object-src 'none'; frame-src 'none'; form-action 'none'; base-uri 'none'";

export const htmlPage = ({ html, css, title = '', width }: HtmlText): string => `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${POLICY}">
<meta name="viewport" content="width=${width ?? 'device-width'}, user-scalable=no">
<title>${title}</title>
<style>${css}</style>
</head>
<body dir="auto">${html}</body>
</html>`;

/** Only these are followed: other schemes start other apps, or code. */
export const isWebLink = (address: string): boolean => /^https?:\/\//i.test(address);
