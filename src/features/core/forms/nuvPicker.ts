import { Component, Directive, TemplateRef, contentChild, inject, input } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { overlays } from '@common/overlays';
import { spoken } from '@common/spoken';
import { NuvIcon } from '../directives/nuvIcon';
import { ListToPick, PickItems, PickRowContext, ownLabel } from '../directives/pickList';
import { RichText } from '../directives/richText';
import { ListPicker } from '../services/listPicker';
import { ValueControl } from './valueControl';

type MaybeItems<T> = PickItems<T> | null | undefined;

/** The screen's own drawing of a row: `*nuvPickRow="let contact of contacts()"`. */
@Directive({ selector: '[nuvPickRow]' })
export class NuvPickRow<T> {
  readonly template = inject<TemplateRef<PickRowContext<T>>>(TemplateRef);

  /** Only tells the compiler what a row's item is. */
  readonly nuvPickRowOf = input.required<MaybeItems<T>>();

  static ngTemplateContextGuard<T>(_: NuvPickRow<T>, context: unknown): context is PickRowContext<T> {
    return typeof context === 'object';
  }
}

/**
 * A field that opens a list to pick from, and holds the very item picked.
 *
 *     <nuv-picker formControlName="term" [heading]="texts.get('Term')" [items]="terms" />
 */
@Component({
  selector: 'nuv-picker',
  templateUrl: './html/nuv-picker.html',
  styleUrl: './html/nuv-picker.css',
  imports: [NuvIcon, RichText],
})
export class NuvPicker<T> extends ValueControl<T> {
  private readonly listPicker = inject(ListPicker);
  private readonly overlays = overlays();
  private readonly row = contentChild<NuvPickRow<T>>(NuvPickRow);

  /** The title of the list. */
  readonly heading = input('');
  readonly placeholder = input<string>();
  /** While they are undefined, a tap opens nothing. A function is asked at each tap; where it fails, the list says so. */
  readonly items = input<MaybeItems<T> | (() => MaybeItems<T> | Promise<MaybeItems<T>>)>();
  readonly labelOf = input<NonNullable<ListToPick<T>['labelOf']>>(ownLabel);

  readonly spoken = spoken;

  readonly open = oneAtATime(async () => {
    const given = this.items();
    const items = typeof given === 'function' ? await asked(given) : given;
    if (items === undefined || this.overlays.isScreenGone()) return;
    const picked = await this.listPicker.pick({
      title: this.heading(),
      items,
      labelOf: this.labelOf(),
      row: this.row()?.template,
      chosen: this.current(),
    });
    if (this.overlays.isScreenGone()) return;
    if (picked !== undefined) this.enter(picked);
    this.leave();
  });
}

async function asked<T>(load: () => MaybeItems<T> | Promise<MaybeItems<T>>): Promise<MaybeItems<T>> {
  try {
    return await load();
  } catch {
    return null;
  }
}

export const PICKER = [NuvPicker, NuvPickRow] as const;
