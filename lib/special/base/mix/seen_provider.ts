import { BaseProvider } from '#core/base/provider.ts';

/** A screen that does something only while the customer sees it: not under another page, nor with the app away. */
export abstract class SeenProvider<P = unknown> extends BaseProvider<P> {
  #isCovered = false;
  #isAway = false;

  protected get isSeen() {
    return this.mounted && this.view.route?.isOpen !== false && !this.#isCovered && !this.#isAway;
  }

  /** Begins or rests, as `isSeen` says now. */
  abstract follow(): unknown;

  override didPushNext() {
    this.#isCovered = true;
    this.follow();
  }

  override didPopNext() {
    this.#isCovered = false;
    // The page above may have ended this one too: then it rests.
    setTimeout(() => this.follow());
  }

  override paused(): unknown {
    this.#isAway = true;
    return this.follow();
  }

  override resume(): unknown {
    this.#isAway = false;
    return this.follow();
  }
}
