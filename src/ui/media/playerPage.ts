export interface PlayerParams {
  showClosedCaptions: boolean;
  controls: boolean;
  preventFullScreen: boolean;
  /** Offers related videos at the end. */
  rel: boolean;
}

const DEFAULTS: PlayerParams = { showClosedCaptions: false, controls: true, preventFullScreen: true, rel: false };

/** An id is cut out of a link and may still carry what followed it there. */
const plain = (videoId: string): string => encodeURIComponent(videoId.split('&')[0]);

/** The video service's address for embedding. */
export function playerAddress(videoId: string, params: Partial<PlayerParams> = {}): string {
  const { showClosedCaptions, controls, preventFullScreen, rel } = { ...DEFAULTS, ...params };
  const flags = { cc_load_policy: showClosedCaptions, controls, fs: !preventFullScreen, rel };
  const query = Object.entries(flags).map(([name, isOn]) => `${name}=${Number(isOn)}`);
  return `https://www.youtube.com/embed/${plain(videoId)}?enablejsapi=1&playsinline=1&${query.join('&')}`;
}

/** The service's still picture of a video. */
export const posterAddress = (videoId: string): string => `https://i.ytimg.com/vi/${plain(videoId)}/hqdefault.jpg`;

/** What the page is told: how the video should stand. */
export interface PlayerWish {
  playing: boolean;
  volume: number;
}

/** What the page reports: the player's states by name, and "ready" once it takes wishes. */
export interface PlayerReport {
  state: 'ready' | 'unstarted' | 'ended' | 'playing' | 'paused' | 'buffering' | 'cued';
}

/** The page that holds the service's player and passes wishes and reports between it and the app. */
export const playerPage = (address: string): string => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { margin: 0; background: #000 } iframe { position: fixed; width: 100%; height: 100%; border: 0 }</style>
<iframe id="player" src="${address.replaceAll('&', '&amp;')}" allow="autoplay; encrypted-media"></iframe>
<script>
  const STATES = { '-1': 'unstarted', 0: 'ended', 1: 'playing', 2: 'paused', 3: 'buffering', 5: 'cued' };
  const report = state => {
    const text = JSON.stringify({ state });
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else parent.postMessage(text, window.origin);
  };
  function onYouTubeIframeAPIReady() {
    const player = new YT.Player('player', {
      events: { onReady: () => report('ready'), onStateChange: change => report(STATES[change.data]) },
    });
    const receive = ({ data }) => {
      // The service's own messages pass here too.
      const { wish } = typeof data === 'string' && data.startsWith('{"wish"') ? JSON.parse(data) : {};
      if (!wish) return;
      player.setVolume(wish.volume);
      if (wish.playing) player.playVideo();
      else player.pauseVideo();
    };
    // The phone's web view speaks to the document, the browser to the window.
    document.addEventListener('message', receive);
    window.addEventListener('message', receive);
  }
</script>
<script src="https://www.youtube.com/iframe_api"></script>`;
