import Phaser from 'phaser';

export type Sound = Phaser.Sound.BaseSound;
export type SoundConfig = Phaser.Types.Sound.SoundConfig;
type Channel = Phaser.Sound.BaseSoundManager;
type Timer = ReturnType<typeof setInterval>;

const { COMPLETE, UNLOCKED } = Phaser.Sound.Events;
const FADE_STEP = 0.01;
/** Seconds. What begins "now" begins some milliseconds late, and its second round, which is on time, would cut in. */
const LOOP_AHEAD = 0.1;

/**
 * One of the game's three sound channels, with a volume, a mute and sounds of its own.
 * Fades run on the platform's timers, so they go on while scenes are paused.
 */
export abstract class CustomSoundManager {
  readonly TAG: string = '[CUST-SM] ';
  readonly defaultFadeRate = 30;

  /** What fades return to: the player's choice. */
  volumeToSet: number;
  settings_volume: number;
  isFadingIn = false;
  isFadingOut = false;
  currentPlayingFile = '';

  private level: number;
  private muted = false;
  private requests = 0;
  private fadeInTimer?: Timer;
  private fadeOutTimer?: Timer;
  private readonly overtaken: (() => void)[] = [];

  constructor(
    protected readonly game: Phaser.Game,
    volume = 1,
    protected readonly channel: Channel = openChannel(game),
  ) {
    this.volumeToSet = this.settings_volume = this.level = volume;
    channel.volume = volume;
    channel.pauseOnBlur = false;
  }

  /** Kept here, as the engine reads back old values until its audio runs. */
  get volume(): number {
    return this.level;
  }

  set volume(volume: number) {
    this.level = volume;
    this.channel.volume = volume;
  }

  get mute(): boolean {
    return this.muted;
  }

  set mute(mute: boolean) {
    this.muted = mute;
    this.channel.mute = mute;
  }

  /** The browser holds all sound back until the first touch. */
  get locked(): boolean {
    return this.channel.locked;
  }

  get sounds(): Sound[] {
    return this.channel.getAll();
  }

  /** A sound to be played later, and destroyed by whoever asked for it. */
  add(key: string): Sound {
    return this.channel.add(key);
  }

  abstract play(key: string, config?: SoundConfig): Sound | undefined;

  loop(key: string): void {
    this.play(key, { loop: true });
  }

  stopAll(): void {
    this.channel.stopAll();
  }

  async stopByKey(key: string, fadeRate?: number): Promise<void> {
    if (fadeRate !== undefined) await this.fadeOut(0, fadeRate).catch(() => {});
    this.channel.stopByKey(key);
  }

  /** Rejects when another fade takes over. */
  fadeOut(target = 0, rate = this.defaultFadeRate): Promise<void> {
    this.endFades();
    if (this.volume <= 0) return Promise.resolve();
    return new Promise((resolve, reject) => {
      const refuse = () => reject(new Error('another fade took over'));
      this.overtaken.push(refuse);
      this.fadeOutTimer = setInterval(() => {
        if (this.isFadingIn) return refuse();
        this.isFadingOut = true;
        if (this.volume > target + 2 * FADE_STEP) return this.step(-FADE_STEP);
        clearInterval(this.fadeOutTimer);
        this.isFadingOut = false;
        this.volume = target;
        resolve();
      }, rate);
    });
  }

  /**
   * Without a target it rises to the player's choice, also when that changes on the way. With a rate of -1 it is there
   * at once. Begun during a fade-out it rejects, but still follows after it.
   */
  fadeIn(target?: number, rate = this.defaultFadeRate): Promise<void> {
    const goal = () => target ?? this.volumeToSet;
    if (rate === -1) {
      this.endFades();
      this.volume = goal();
      return Promise.resolve();
    }
    clearInterval(this.fadeInTimer);
    return new Promise((resolve, reject) => {
      const refuse = () => reject(new Error('another fade took over'));
      this.overtaken.push(refuse);
      this.fadeInTimer = setInterval(() => {
        if (this.isFadingOut) return refuse();
        this.isFadingIn = true;
        if (this.volume + 2 * FADE_STEP < goal()) return this.step(FADE_STEP);
        resolve();
        this.endFades();
        this.volume = goal();
      }, rate);
    });
  }

  async fadeTo(target: number, rate = this.defaultFadeRate): Promise<void> {
    if (target === undefined) throw new Error('no volume to fade to');
    this.endFades();
    await (this.volume > target ? this.fadeOut(target, rate) : this.fadeIn(target, rate));
  }

  setVolume(volume: number, fadeRate?: number): void {
    if (fadeRate === undefined) this.volume = volume;
    else this.fadeTo(volume, fadeRate).catch(() => {});
  }

  getReferenceToCurrentPlayingFile(key = this.currentPlayingFile): Sound | undefined {
    return this.sounds.find(sound => sound.key === key);
  }

  /** Fades everything away, unless something new is asked for meanwhile. */
  protected async fadeAway(rate = this.defaultFadeRate): Promise<void> {
    const isLatest = this.newRequest();
    const volume = this.isFadingOut ? this.volumeToSet : this.volume;
    this.currentPlayingFile = '';
    await this.fadeOut(0, rate).catch(() => {});
    if (!isLatest()) return;
    this.stopAll();
    this.volume = volume;
  }

  /** Opens a request; its answer tells after each wait whether a newer one has overtaken it. */
  protected newRequest(): () => boolean {
    const mine = ++this.requests;
    return () => mine === this.requests;
  }

  protected untilUnlocked(): Promise<void> {
    return new Promise(resolve => this.channel.once(UNLOCKED, () => resolve()));
  }

  /** Starts a sound of its own, or warns when the file is not there. */
  protected _playFile(key: string, config: SoundConfig = {}): Sound | undefined {
    if (!this.game.cache.audio.exists(key)) {
      console.warn(`${this.TAG}_playFile trying to play but without success: ${key}`);
      return undefined;
    }
    this.currentPlayingFile = key;
    const sound = this.take(key);
    if (config.loop) sound.play(this.markLoop(sound), { delay: LOOP_AHEAD, ...config });
    else sound.play(config);
    return sound;
  }

  /** A sound that sees to its own end. */
  protected take(key: string): Sound {
    const sound = this.add(key);
    return sound.once(COMPLETE, sound.destroy, sound);
  }

  /** Decoders may add silence at both ends of a file; the loop leaves it out where the true length is known. */
  private markLoop(sound: Sound): string {
    const lengths: Record<string, number> | undefined = this.game.cache.json.get('soundLengths');
    const duration = Math.min(lengths?.[sound.key] ?? sound.totalDuration, sound.totalDuration);
    sound.addMarker({ name: 'loop', start: (sound.totalDuration - duration) / 2, duration });
    return 'loop';
  }

  private step(change: number) {
    this.volume = Math.round((this.volume + change) * 1000) / 1000;
  }

  private endFades() {
    clearInterval(this.fadeInTimer);
    clearInterval(this.fadeOutTimer);
    this.isFadingIn = this.isFadingOut = false;
    for (const refuse of this.overtaken.splice(0)) refuse();
  }
}

/** The channels share one audio context, as phones allow only a few. */
function openChannel(game: Phaser.Game): Channel {
  if (!(game.sound instanceof Phaser.Sound.WebAudioSoundManager)) return new Phaser.Sound.NoAudioSoundManager(game);
  game.config.audio.context ??= game.sound.context;
  game.sound.pauseOnBlur = false; // it would silence the others too
  return new Phaser.Sound.WebAudioSoundManager(game);
}
