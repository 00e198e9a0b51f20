import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { Resource } from '../../pages/resource/resource';
import { Told, TurnedAway, Unanswered } from '../../records/service';
import { Session } from '../calls/session';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';
import { Failures } from './failures';
import { type About, newsText } from './news-text';
import { UnderWay } from './under-way';

export interface Errand<Result> {
  /** What it is about: "appointment/17". A page about the same says so in a field `subject`. */
  subject: string;
  /** The same in words, for news that somebody may read on another page. */
  about: About;
  /** What is done, in the words of its button, where the news of a failure wouldn't tell. */
  title?: string;
  /** Tells apart what can be done to the same thing: "cancel". */
  deed?: string;
  send(): Promise<Result>;
  /** Tells the good end to somebody who has gone on to another page; without it they see it by themselves. */
  news?: string;
  /** What remains after a failure, where no page shows it: nobody shall think that they have to begin again. */
  kept?: string;
  /** For so many milliseconds its own page shows the news too, and then goes on. */
  thanks?: number;
  /** Tells a failure in the page's own way, if a page with this subject still shows. */
  failed?(reason: unknown): unknown;
}

/**
 * What the user has sent, whichever page shows. While something is under way, a second errand about the same does
 * nothing, wherever it is started; its end is told wherever the user is by then. Signing out and in again changes
 * nothing of that; somebody else who signs in has errands of their own.
 */
@Injectable({ providedIn: 'root' })
export class Errands {
  private readonly failures = inject(Failures);
  private readonly stack = inject(PageStack);
  private readonly session = inject(Session);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly resource = inject(Resource);
  private readonly underWay = inject(UnderWay);
  private readonly running = new Map<string, { deed?: string; end: Promise<unknown> }>();
  private readonly endings = new Subject<string>();

  /** Whether anything about this is under way or, with a deed given, that one. */
  isRunning(subject: string, deed?: string): boolean {
    const errand = this.running.get(this.session.own(subject));
    return !!errand && (deed === undefined || errand.deed === deed);
  }

  /** Ends once everything has ended that is under way now and whose subject begins like this. */
  async ended(subjects: string): Promise<void> {
    const affected = [...this.running].filter(([name]) => name.startsWith(this.session.own(subjects)));
    await Promise.allSettled(affected.map(([, { end }]) => end));
  }

  /** Acts whenever something has ended whose subject begins like this. The answer calls that off. */
  onEnd(subjects: string, act: () => void): () => void {
    const watching = this.endings.subscribe((name) => {
      if (name.startsWith(this.session.own(subjects))) act();
    });
    return () => watching.unsubscribe();
  }

  /**
   * For a page that goes on with the result. It says in a field `subject` that it is about the same, and gets its answer
   * if such a page still shows. In any other case there is nothing left to do or to say.
   */
  run<Result>(errand: Errand<Result>): Promise<{ result: Result } | undefined> {
    // Right where the phone's back button has closed the page under a form; else the page lacks it.
    if (!this.stack.hasPageAbout(errand.subject))
      console.warn('No page has this errand’s subject in a field `subject`: nobody will get the result.');
    return this.follow(errand);
  }

  /** For what begins in a list or as a page is left: nobody goes on with a result. */
  async runAside(errand: Errand<unknown>): Promise<void> {
    await this.follow(errand);
  }

  /** For a page that closes with the good end: the news tells it on the page below. */
  async runAndClose(errand: Errand<unknown>): Promise<void> {
    if (!(await this.run(errand))) return;
    await this.navigation.pop();
    this.tell(errand);
  }

  private async follow<Result>(errand: Errand<Result>): Promise<{ result: Result } | undefined> {
    const { subject } = errand;
    if (this.isRunning(subject)) return undefined;
    const samePerson = this.session.watch();
    const samePage = this.stack.watch();
    try {
      const result = await this.underWay.follow(this.send(errand, samePerson));
      if (!samePerson()) return undefined;
      if (await this.stack.isShownWith(subject)) return { result };
      this.tell(errand);
      await this.stack.drop(subject);
    } catch (failure) {
      if (!(failure instanceof Told) && samePerson()) await this.tellFailure(failure, errand, samePerson, samePage);
    }
    return undefined;
  }

  /** In its page's own way, briefly where it was begun, or so that whoever has gone on doesn't miss it. */
  private async tellFailure(
    failure: unknown,
    { subject, title, about, kept, failed }: Errand<unknown>,
    samePerson: () => boolean,
    samePage: () => Promise<boolean>,
  ) {
    // As long as nobody knows whether it has been done, nobody says that it has failed.
    const reason = failure instanceof Unanswered ? new Unanswered(this.resource.labels.msg_not_known) : failure;
    const isTurnedAway = reason instanceof TurnedAway;
    const isShown = await this.stack.isShownWith(subject);
    const facts = [title, ...about, kept];
    if (failed && isShown && !isTurnedAway) await failed(reason);
    else if (isTurnedAway || (await samePage())) await this.failures.tell(reason, samePage, isShown ? [kept] : facts);
    else void this.failures.tellElsewhere(reason, facts, samePerson);
  }

  private tell({ news, about }: Errand<unknown>) {
    if (news) this.dialogs.toast(newsText(news, about, this.resource.dir));
  }

  private async send<Result>(errand: Errand<Result>, samePerson: () => boolean): Promise<Result> {
    const { subject, deed, news, thanks } = errand;
    const name = this.session.own(subject);
    const end = errand.send().finally(() => this.endings.next(name));
    this.running.set(name, { deed, end });
    try {
      const result = await end;
      if (news && thanks && samePerson() && (await this.stack.isShownWith(subject)))
        await this.dialogs.thank(news, thanks);
      return result;
    } finally {
      this.running.delete(name);
    }
  }
}
