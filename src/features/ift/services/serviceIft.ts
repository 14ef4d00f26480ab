/*
 * Asks the host whether the member is registered with the partner and for the message that signs
 * the member on, and checks the shape of both answers.
 */
import { Injectable, inject } from '@angular/core';
import { boolean, lenient, record, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

const registration = record({ registered: boolean });
/**
 * Both fields may be missing here, so `PartnerWindow.open` has to check them before use.
 */
const signOn = record({ samlString: lenient(text), acsUrli: lenient(text) });

/**
 * Derived from the parser, so the type follows any change to it.
 */
export type SignOn = ReturnType<typeof signOn>;

@Injectable({ providedIn: 'root' })
export class ServiceIft {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  isMemberRegistered() {
    return this.$sdkAdapter.callSDKGet('isMemberRegistered').then(registration);
  }

  /** It only issues a message, so it may be given up like a read. */
  iftLogin(): Promise<SignOn> {
    return this.$sdkAdapter.callSDKRead('iftLogin', 'add').then(signOn);
  }

  checkKVRTUser(): Promise<unknown> {
    return this.$sdkAdapter.callSDKGet('profileType');
  }
}
