import { escapeHtml } from '../http';

/** The page on which a person signs in; the app opens it in a browser window. */
export const signInPage = (mobileNumber = '', fault = '') => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Sign in</title>
<style>
  * { box-sizing: border-box }
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; padding: 24px;
    background: linear-gradient(160deg, #e8f1fb, #fdf3e7); font: 16px/1.5 system-ui, sans-serif; color: #1d2b3a }
  form { width: 100%; max-width: 360px; padding: 28px 24px; border-radius: 20px; background: #fff;
    box-shadow: 0 12px 32px rgb(29 43 58 / 14%) }
  h1 { margin: 0 0 4px; font-size: 24px }
  p { margin: 0 0 20px; color: #5a6b7c }
  p[role=alert] { padding: 10px 14px; border-radius: 10px; background: #fdecea; color: #a3241b }
  label { display: block; margin-bottom: 6px; font-weight: 600; font-size: 14px }
  input { width: 100%; height: 48px; margin-bottom: 18px; padding: 0 14px; border: 1px solid #b9c5d1;
    border-radius: 12px; font: inherit }
  input:focus { outline: 2px solid #1c6dd0; border-color: transparent }
  button { width: 100%; height: 50px; border: 0; border-radius: 12px; background: #1c6dd0; color: #fff;
    font: inherit; font-weight: 600; cursor: pointer }
</style>
</head>
<body>
<form method="post">
  <h1>Sign in</h1>
  <p>with your mobile number and MPIN</p>
  ${fault && `<p role="alert">${escapeHtml(fault)}</p>`}
  <label for="username">Mobile number</label>
  <input id="username" name="username" inputmode="numeric" autocomplete="username" maxlength="10" required
    value="${escapeHtml(mobileNumber)}" ${mobileNumber ? '' : 'autofocus'}>
  <label for="password">MPIN</label>
  <input id="password" name="password" type="password" inputmode="numeric" autocomplete="current-password" required
    ${mobileNumber ? 'autofocus' : ''}>
  <button type="submit">Sign in</button>
</form>
</body>
</html>`;
