import type { FooterItem } from '@core/directives/zqMFooterButtonBar';
import type { TutorialImage } from '@core/directives/zqMTutorialCarousel';

export interface ModalContents {
  readonly slides: readonly TutorialImage[];
  readonly buttons: readonly FooterItem[];
}

/** A key's parts as a tree. It has no prototype, since the host names the keys. Parts that are whole numbers come first, in ascending order. */
interface Group {
  [part: string]: Group | string;
}

const BUTTONS = ['decline', 'accept'] as const;

/** The texts under "Modal." as a tree, such as { carousel: { 1: { imageUrl: … } } }. */
export function modalDataFromProperties(data: Readonly<Record<string, unknown>>): Group | string | undefined {
  const tree = newGroup();
  for (const [key, text] of Object.entries(data)) {
    const parts = key.split('.');
    const last = parts.pop() ?? '';
    // A key that leads through another key's text has no place.
    const group = parts.reduce(below, tree);
    if (group) group[last] = String(text);
  }
  return tree['Modal'];
}

/** Nothing when the host left out the pictures or a button. */
export function modalFrom(data: Group | string | undefined, hostRoot: string): ModalContents | undefined {
  const modal = groupOf(data);
  const carousel = groupOf(modal?.['carousel']);
  const footer = groupOf(modal?.['footerBtn']);
  const buttons = BUTTONS.flatMap((action) => buttonOf(groupOf(footer?.[action]), action) ?? []);
  if (!carousel || buttons.length < BUTTONS.length) return undefined;
  const slides = Object.values(carousel).flatMap((slide) => slideOf(groupOf(slide), hostRoot) ?? []);
  return { slides, buttons };
}

function buttonOf(button: Group | undefined, action: (typeof BUTTONS)[number]): FooterItem | undefined {
  return button && { label: textOf(button, 'label'), icon: textOf(button, 'icon'), click: `${action}()` };
}

function slideOf(slide: Group | undefined, hostRoot: string): TutorialImage | undefined {
  return slide && { imageUrl: hostRoot + textOf(slide, 'imageUrl'), imageName: textOf(slide, 'imageName') };
}

/** The group of that name, made where there is none yet. */
function below(above: Group | undefined, part: string): Group | undefined {
  return above && groupOf((above[part] ??= newGroup()));
}

function newGroup(): Group {
  return Object.create(null) as Group;
}

function groupOf(value: Group | string | undefined): Group | undefined {
  return typeof value === 'object' ? value : undefined;
}

function textOf(group: Group, part: string): string {
  const text = group[part];
  return typeof text === 'string' ? text : '';
}
