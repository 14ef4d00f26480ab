import { Component, ElementRef, computed, input, model, output, signal, viewChild } from '@angular/core';
import { NuvDots } from '@common/dots';
import { NuvIcon } from './nuvIcon';
import { RichText } from './richText';
import { Slide, SlideBox } from './slideBox';
import { StdButton, ZqMStdBtn } from './zqMStdBtn';

export interface TutorialImage {
  readonly imageUrl: string;
  /** The caption, which is also what a screen reader says of the picture. */
  readonly imageName: string;
}

/** Pictures that explain something, one after the other. */
@Component({
  selector: 'zq-m-tutorial-carousel',
  templateUrl: './html/zq-m-tutorial-carousel.html',
  imports: [NuvDots, NuvIcon, RichText, Slide, SlideBox, ZqMStdBtn],
})
export class ZqMTutorialCarousel {
  private readonly progress = viewChild.required<ElementRef<HTMLElement>>('progress');

  readonly tutorialImages = input.required<readonly TutorialImage[]>();
  readonly strings = input.required<{ readonly nextButtonLabel: string; readonly previousButtonLabel: string }>();
  /** With it, a box lets the member do without the tutorial next time. */
  readonly tutorialOptOut = model<{ readonly value: boolean }>();
  /** The box's label, as markup. */
  readonly inputLabel = input('');
  /** With it, a button ends the tutorial. */
  readonly tutorialBtn = input<StdButton>();

  readonly setTutorialOptOut = output();
  readonly getStarted = output();

  readonly current = signal(0);
  readonly caption = computed(() => this.tutorialImages()[this.current()]?.imageName);

  /** After the buttons, a screen reader tells which picture is on view. */
  tellProgress(): void {
    this.progress().nativeElement.focus();
  }

  optOut(value: boolean): void {
    this.tutorialOptOut.set({ value });
    this.setTutorialOptOut.emit();
  }
}
