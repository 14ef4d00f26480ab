import { Component, computed, inject, input } from '@angular/core';
import { NuvIcon } from '../directives/nuvIcon';
import { RichText } from '../directives/richText';
import { NuvForm } from './nuvForm';
import { Problem, messagesOf } from './problem';

/** The list above a form. It takes no room while there is nothing to say. */
@Component({
  selector: 'nuv-problems',
  templateUrl: './html/nuv-problems.html',
  imports: [NuvIcon, RichText],
  host: { '[hidden]': 'messages().length === 0' },
})
export class NuvProblems {
  private readonly form = inject(NuvForm, { optional: true });

  readonly heading = input.required<string>();
  /** Unless given, the problems of the form around it. */
  readonly list = input<readonly Problem[]>();
  readonly type = input<'errors' | 'warnings'>('errors');

  /** A sentence stands as often as it is listed: a second failure must show as one. */
  readonly repeats = input(false);

  readonly messages = computed(() => {
    const problems = this.list() ?? this.form?.listed() ?? [];
    return this.repeats() ? problems.flatMap(({ message }) => message || []) : messagesOf(problems);
  });
}
