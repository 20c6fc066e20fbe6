import type { VideoAsset } from '../assets/asset.ts';
import { log } from '../core/log.ts';
import { setVideoScreens, type VideoScreen } from '../media/video.ts';

type Frames = (context: CanvasRenderingContext2D, seconds: number) => void;

function drawnScreen(film: VideoAsset, frames: Frames): VideoScreen {
  const image = document.createElement('canvas');
  image.width = film.width;
  image.height = film.height;
  const context = image.getContext('2d');
  return {
    image,
    begun: true,
    start: () => {},
    stop: () => {},
    draw(seconds) {
      if (!context) return;
      // Empties it and forgets what was set: `reset` came late to Safari.
      image.width = film.width;
      frames(context, seconds);
    },
    close: () => {},
  };
}

class FileScreen implements VideoScreen {
  readonly image = document.createElement('video');
  begun = false;

  constructor(film: VideoAsset, url: string) {
    this.image.crossOrigin = 'anonymous';
    this.image.playsInline = true;
    this.image.preload = 'auto';
    this.image.onplaying = () => {
      this.begun = true;
    };
    // Its time runs all the same, so that whoever waits for the end gets it.
    this.image.onerror = () => {
      log.error(`video "${film.path}" can't be played: ${this.image.error?.message}`);
      this.begun = true;
    };
    this.image.src = url;
  }

  start() {
    if (!this.image.error) this.begun = false;
    this.image.currentTime = 0;
    this.image.play().catch((error: Error) => {
      // All else is an early stop, or `onerror` tells.
      if (error.name !== 'NotAllowedError') return;
      // Before the first touch a browser plays only what is silent, and a phone that saves power not even that.
      if (this.image.muted) this.begun = true;
      else {
        this.image.muted = true;
        this.start();
      }
    });
  }
  stop() {
    this.image.pause();
  }
  draw() {}
  close() {
    this.image.onerror = null;
    this.image.removeAttribute('src');
    this.image.load();
  }
}

/** Shows films on the page. */
export const startVideo = () =>
  setVideoScreens((film) =>
    'url' in film.source ? new FileScreen(film, film.source.url) : drawnScreen(film, film.source.frames),
  );
