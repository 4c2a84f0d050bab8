/** After so many ms nobody waits for it any longer. */
const PATIENCE = 15_000;

/** The seconds that a sound or a video at an address lasts; undefined when that can't be learned. */
export function mediaLength(address: string): Promise<number | undefined> {
  return new Promise((resolve) => {
    const medium = document.createElement('video');
    const finish = () => {
      clearTimeout(limit);
      const { duration } = medium;
      resolve(Number.isFinite(duration) ? duration : undefined);
      // Lets go of the file.
      medium.removeAttribute('src');
      medium.load();
    };
    const limit = setTimeout(finish, PATIENCE);
    medium.addEventListener('loadedmetadata', finish, { once: true });
    medium.addEventListener('error', finish, { once: true });
    medium.preload = 'metadata';
    medium.src = address;
  });
}
