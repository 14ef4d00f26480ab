/*
 * Edits the personal section of the wizard's application: date of birth, phone numbers,
 * declarations and tax residency. Switches in the texts tell which groups of questions are asked,
 * and the rules of those questions are wrapped in whileShown, unlike those of the phone numbers.
 * Choices come partly from the texts of this step, partly from the general lending texts and, for
 * countries, from properties resolved beforehand. Going on saves the section and then opens the
 * current address.
 */
import { Component, inject } from '@angular/core';
import { DynamicProperties, Option } from '@common/dynamicProperties';
import { Properties } from '@common/properties';
import { REVIEW } from '@core/directives/nuvReview';
import { FORM, editing, pattern, problems, required, rule, whileShown } from '@core/forms';
import { resolved } from '@navigation/resolved';
import { birthDay, consentAge } from '../../directives/consentAge';
import { lendingHandleNav } from '../../directives/lendingHandleNav';
import { LENDING_STEP } from '../../directives/lendingStep';
import { LendingTaxId } from '../../directives/lendingTaxId';
import { validId } from '../../directives/validId';
import { PHONE_NUMBER } from '../../services/entryRules';
import { lendingMoves } from '../../services/lendingMoves';
import { PERSONAL_INFO, lendingProperties } from '../../services/lendingProperties';
import { personalDetails } from '../../services/personalDetails';
import { ServiceLending } from '../../services/serviceLending';
import { LendingApplicationController } from './LendingApplicationController';

/**
 * The inner keys must equal the names of the rules that fail, such as the "required" that the date
 * of birth rule is given by hand below. Where a field has a single text, that text has to suit
 * each of its rules: the one for usTaxIdNumber serves a missing number as well as an invalid one.
 */
const MESSAGES = {
  dateOfBirth: { consentAge: 'DateOfBirth.Invalid.Age.Error.Message', required: 'DateOfBirth.Required.Error.Message' },
  primaryPhoneNumber: {
    required: 'PrimaryPhoneNumber.Required.Error.Message',
    pattern: 'PrimaryPhoneNumber.InvalidPhone.Error.Message',
  },
  mobilePhoneNumber: {
    required: 'MobilePhoneNumber.Required.Error.Message',
    pattern: 'MobilePhoneNumber.InvalidPhone.Error.Message',
  },
  workPhoneNumber: 'WorkPhoneNumber.InvalidPhone.Error.Message',
  pep: 'PEP.Required.Error.Message',
  pedp: 'PEDP.Required.Error.Message',
  hio: 'HIO.Required.Error.Message',
  usCitizen: 'Tax.Residency.Tax.Id.Us.Question.Required.Error.Message',
  foreignCitizen: 'Tax.Residency.Tax.Id.Other.Question.Required.Error.Message',
  usTaxIdType: 'Tax.Residency.Tax.Id.Type.Required.Error.Message',
  usTaxIdNumber: 'Tax.Residency.Tax.Id.Number.Required.Error.Message',
  foreignTaxResidency: 'Tax.Residency.Tax.Id.Countries.Required.Error.Message',
  foreignTaxIdType: 'Tax.Residency.Tax.Id.Type.Required.Error.Message',
  foreignTaxIdNumber: 'Tax.Residency.Tax.Id.Number.Required.Error.Message',
};

/** The member checks name and date of birth, gives phone numbers, and answers what the credit union must ask. */
@Component({
  selector: 'nuv-lending-personal',
  templateUrl: '../../html/application/lending-application-personal.html',
  imports: [FORM, LENDING_STEP, LendingTaxId, REVIEW],
})
export class LendingApplicationPersonalController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly moves = lendingMoves();
  private readonly lending = lendingProperties();
  /**
   * The label of the empty choice is shared by both lists of tax id types and the list of
   * countries, so it must be read before those fields are initialised.
   */
  private readonly select = this.lending.get('Dropdown.Default.Label');

  readonly personalInfo = inject(LendingApplicationController).personalInfo;
  /**
   * The details are worked out once from the section as it stands when the step opens, and they do
   * not follow edits made afterwards.
   */
  readonly onFile = personalDetails(this.personalInfo());
  readonly texts = lendingProperties(PERSONAL_INFO);

  /**
   * Each of the three switches stands for a group of questions: the declarations, the United
   * States tax questions and the foreign ones. They are read once and stay fixed while the step is
   * open.
   */
  readonly asksDeclarations = this.texts.isOn('PEP.Required');
  readonly asksUsTax = this.texts.isOn('FATCA.Enabled');
  readonly asksForeignTax = this.texts.isOn('CRS.Enabled');

  /**
   * One name yields everything for a question: "PEP" gives the field pep, the text PEP.Question
   * and the options under PEP. The lower-case name has to match a control of the form below, so a
   * new declaration needs an entry there and in MESSAGES too.
   */
  readonly declarations = ['PEP', 'PEDP', 'HIO'].map((name) => ({
    field: name.toLowerCase(),
    question: this.texts.get(`${name}.Question`),
    answers: this.texts.options(name),
  }));
  /**
   * The answers to both citizenship questions are looked up in the general lending texts, not
   * under the prefix of this step, so they need the other properties object.
   */
  readonly usAnswers = this.lending.options('Public.Account.Open.Questions.usCitizen');
  readonly usIdTypes = this.texts.dropdown('Us.Tax.Residency.Id.Type', this.select);
  readonly foreignAnswers = this.lending.options('Application.Form.Personal.Foreign.Tax.Resident');
  readonly foreignIdTypes = this.texts.dropdown('Foreign.Tax.Residency.Id.Type', this.select);
  readonly countries = countryList(this.select);

  /**
   * The date of birth counts as missing whenever birthDay finds no day in it, so a value that
   * cannot be read fails "required" and not only an empty one. The tax id rules are handed a
   * function instead of the type itself, so that each check reads the type chosen at that moment.
   * The work number has no required rule, only the pattern.
   */
  readonly form = editing(this.personalInfo, {
    dateOfBirth: [rule('required', (given) => !!birthDay(given)), consentAge],
    primaryPhoneNumber: [required, pattern(PHONE_NUMBER)],
    mobilePhoneNumber: [required, pattern(PHONE_NUMBER)],
    workPhoneNumber: [pattern(PHONE_NUMBER)],
    pep: [whileShown(required)],
    pedp: [whileShown(required)],
    hio: [whileShown(required)],
    usCitizen: [whileShown(required)],
    usTaxIdType: [whileShown(required)],
    usTaxIdNumber: [whileShown(required), whileShown(validId(() => this.personalInfo().usTaxIdType))],
    foreignCitizen: [whileShown(required)],
    foreignTaxResidency: [whileShown(required)],
    foreignTaxIdType: [whileShown(required)],
    foreignTaxIdNumber: [whileShown(required), whileShown(validId(() => this.personalInfo().foreignTaxIdType))],
  });
  readonly problems = problems(this.form, MESSAGES, { texts: this.texts });

  readonly gotoNext = lendingHandleNav(async () => {
    // The save comes first, so that a failure keeps the member on this step with the entries still
    // in the section.
    await this.$serviceLending.savePersonalInfo(this.personalInfo());
    await this.moves.go('app.lending.application.address.currentAddress');
  });

  constructor() {
    // It cannot be changed here, so what is wrong with it is said at once.
    this.form.controls.dateOfBirth.markAsTouched();
  }
}

/**
 * This calls inject, so it may only run in an injection context, such as the field initialiser
 * that uses it. The empty choice comes from hasNull and carries the label passed in.
 */
function countryList(nullLabel: string): Option[] {
  const countries = resolved<Properties>('_CountryProperties');
  const settings = { hasNull: true, nullLabel, propertyKeyBase: 'Country.choice.label' };
  return inject(DynamicProperties).getDynamicProperties('Country.choices', countries, countries, settings);
}
