import { Pipe, PipeTransform } from '@angular/core';
import { NUV } from '@nuv';

/** Before the path: a link's or picture's attribute as the host writes it. In texts that were quoted once more, a backslash stands before the quote. */
const ATTRIBUTE = String.raw`( (?:href|src)=\\?")`;
const OF_A_HOST = new RegExp(`${ATTRIBUTE}/host/.*?com`, 'g');
const BELOW_THE_HOST = new RegExp(`${ATTRIBUTE}(?=/(?:OnlineBanking|SharedContent|m)/)`, 'g');

/** Points the links and pictures in a text of the host at the host, where they would otherwise point into the app. */
@Pipe({ name: 'zqRelativeUrl' })
export class ZqRelativeUrl implements PipeTransform {
  transform<T>(text: T): T {
    if (typeof text !== 'string') return text;
    const onHost = (_: string, attribute: string): string => attribute + NUV.AppConfig.apiBase;
    return text.replace(OF_A_HOST, onHost).replace(BELOW_THE_HOST, onHost) as T & string;
  }
}
