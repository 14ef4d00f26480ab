/*
 * Checks the way from an icon's name to a picture in the sprite, and which names also end up as
 * style classes. The first test guards the table against the sprite, the others draw single icons
 * and read the markup.
 */
import { TestBed } from '@angular/core/testing';
import { NuvIcon } from './nuvIcon';
import { PICTURES, pictureOf } from './pictures';
import { ZqMSvgDefs } from './zqMSvgDefs';

describe('icons', () => {
  it('finds every picture in the sprite', () => {
    const sprite = TestBed.createComponent(ZqMSvgDefs).nativeElement as HTMLElement;
    const drawn = [...sprite.querySelectorAll('symbol')].map(({ id }) => id);
    // Collects the pictures that the sprite lacks, so a failure names them.
    expect([...Object.keys(PICTURES), pictureOf('')].filter((picture) => !drawn.includes(picture))).toEqual([]);
  });

  // A name that is not known falls back on `apps`. 'constructor' is among the cases because every
  // plain object inherits a member of that name, which a careless lookup would take for a picture.
  it.each([
    ['iconAlt-navAlerts', 'bell'],
    ['iconAlt-navMobileDebit', 'tap'],
    ['iconAlt-sm_alert', 'alert'],
    ['iconAlt-sm_close', 'shut'],
    ['iconAlt-tamsel-icon-POS', 'shop'],
    ['icon-sm-home', 'home'],
    ['icon iconAlt-navFindBranchATM3', 'pin'],
    ['iconAlt-navSomethingNew', 'apps'],
    ['#lending-house', 'lending-house'],
    ['constructor', 'apps'],
  ])('draws %s as %s', (iconClass, picture) => {
    const icon = TestBed.createComponent(NuvIcon);
    icon.componentRef.setInput('name', iconClass);
    icon.detectChanges();
    expect((icon.nativeElement as HTMLElement).querySelector('use')?.getAttribute('href')).toBe(`#${picture}`);
  });

  it('carries the host’s style class, and not the plain name of a picture', () => {
    const classOf = (name: string) => {
      const icon = TestBed.createComponent(NuvIcon);
      icon.componentRef.setInput('name', name);
      icon.detectChanges();
      return [...(icon.nativeElement as HTMLElement).querySelector('svg')!.classList].sort();
    };
    // The classes are sorted in `classOf`, so their order in the markup does not matter.
    expect([classOf('iconAlt-navAlerts'), classOf('menu')]).toEqual([['iconAlt-navAlerts', 'nuv-icon'], ['nuv-icon']]);
  });
});
