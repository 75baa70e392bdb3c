/*
 * What the dev server puts before the app in a browser: the page's Date goes by the local back end's clock, and follows
 * when that is set. Timers run as ever.
 */
globalThis.pageClock ??= (() => {
  // Neither a worker nor a phone has a page.
  if (typeof document === 'undefined') return 'none';

  const computersNow = Date.now;
  let ahead = 0;
  Date.now = () => computersNow() + ahead;
  globalThis.Date = new Proxy(Date, {
    construct: (RealDate, given, made) => Reflect.construct(RealDate, given.length > 0 ? given : [Date.now()], made),
    apply: () => new Date().toString(),
  });

  const follow = ({ now }) => {
    // The same hour on the wall, in whatever time zone the browser is.
    const late = Date.parse(now.slice(0, 19)) - Date.now();
    if (Math.abs(late) < 5000) return;
    ahead += late;
    // To the app it is as if the phone had slept meanwhile.
    document.dispatchEvent(new Event('visibilitychange'));
  };

  const first = new XMLHttpRequest();
  first.open('GET', '/dev/state', false);
  first.send();
  follow(JSON.parse(first.response));
  return setInterval(
    () =>
      navigator.onLine &&
      fetch('/dev/state')
        .then(reply => reply.json())
        .then(follow, () => {}),
    1000,
  );
})();
