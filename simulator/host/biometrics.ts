/*
 * Keeps, for each bank, which member a device id belongs to and the token that stands for the PAC.
 * `touchID` enrols a device once the PAC is right, and `biometricLogin` takes the token for a
 * session. Enrolling, signing in and updating all go through `enrol`, so the caller must store the
 * token from the latest answer.
 */
import { randomUUID } from 'node:crypto';
import { Bank } from './bank';
import { kept } from './kept';
import { Member } from './members';
import { Methods } from './method';
import { refusal } from './answer';
import { signIn } from './signIn';
import { Visit } from './visit';

interface Enrolment {
  readonly member: Member;
  /** Stands for the member's PAC on the device; a new one replaces it at every sign-in. */
  readonly encryptedPac1: string;
}

const WRONG_PACS = 3;

/** The devices on which a member signs in by fingerprint or face, by device id. */
const enrolments = kept<Bank, Map<unknown, Enrolment>>(() => new Map());
const wrongPacs = kept<Member, { count: number }>(() => ({ count: 0 }));

export const biometricMethods: Methods = {
  biometricSettings: {
    get: ({ bank, signedIn }, { deviceId }) => {
      const enrolled = enrolments(bank).get(deviceId)?.member;
      // With nobody signed in, the enrolled member counts as the own one; with another member
      // signed in, the login shows as disabled and the key stays empty.
      const isOwn = enrolled !== undefined && (signedIn ?? enrolled) === enrolled;
      return {
        isSupportedByCU: true,
        isBiometricLoginEnabled: isOwn,
        loginKey: isOwn ? enrolled.number : '',
        nickname: (signedIn ?? enrolled)?.nickname ?? '',
      };
    },
  },
  biometricLogin: {
    add: (visit, { deviceId, loginKey, encryptedPac1 }) => {
      const enrolment = enrolments(visit.bank).get(deviceId);
      if (!enrolment || enrolment.member.number !== loginKey) throw refusal(431);
      if (enrolment.encryptedPac1 !== encryptedPac1) throw refusal(401);
      signIn(visit, enrolment.member, 'MOBILEAPP');
      return enrol(visit, enrolment.member, deviceId);
    },
  },
  biometricUpdatePac: {
    update: (visit, { deviceId }) => {
      if (enrolments(visit.bank).get(deviceId)?.member !== visit.member) throw refusal(431);
      return enrol(visit, visit.member, deviceId);
    },
  },
  touchID: {
    add: (visit, { pac, deviceId }) => {
      const wrong = wrongPacs(visit.member);
      if (pac !== visit.member.pac) {
        // The count wraps: the first and second wrong PAC give 1 and 2 and answer 430, the third
        // gives 0, answers 433 and starts over.
        wrong.count = (wrong.count + 1) % WRONG_PACS;
        throw refusal(wrong.count ? 430 : 433);
      }
      wrong.count = 0;
      return enrol(visit, visit.member, deviceId);
    },
    update: ({ bank, member }, { deviceId }) => {
      enrolments(bank).delete(deviceId);
      return { loginKey: member.number };
    },
  },
};

function enrol({ bank }: Visit, member: Member, deviceId: unknown) {
  const encryptedPac1 = randomUUID();
  // Overwrites the device's entry, so the previous token stops working and a device holds one
  // member at a time.
  enrolments(bank).set(deviceId, { member, encryptedPac1 });
  return { loginKey: member.number, encryptedPac1 };
}
