/*
 * Runs the affordability, payment, amortization and comparison calculators from one controller.
 * Each calculation builds a request from form data, has it checked, shows any refusals, and only
 * then calculates. The first three share one form record, one result and one list of warnings, and
 * move on to a results screen. The comparison works on three scenarios that hold their own data,
 * errors and results, the first of them sharing its data with the other calculators.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { resolved } from '@navigation/resolved';
import { CalculatorMortgageService } from '../services/CalculatorMortgageService';
import { CalculatorForm } from '../services/CalculatorUIService';
import { CalculatorMessage } from '../services/calculatorRequest';
import { MortgageFormData, repaymentRequest } from '../services/mortgageForm';
import { MortgageProducts } from '../services/mortgageProducts';
import {
  AffordabilityRequest,
  AffordabilityResult,
  AmortizationRequest,
  AmortizationResult,
  PaymentRequest,
  PaymentResult,
  RepaymentRequest,
} from '../services/mortgageRequest';
import { MortgageScenario } from '../services/mortgageScenario';
import {
  amortizationPeriod,
  mortgageFrequencies,
  mortgageTerm,
  optionsOf,
  periodOfYears,
  prepaymentOptions,
} from '../services/options';
import { ratesCover } from '../services/ratesCover';
import { amortizationYearsOf, insuranceTiersOf, mortgageTermsOf } from '../services/settingsTables';
import { Calculator } from './Calculator';

/** Each results screen reads the figures of its own calculator. */
type MortgageResult = Partial<AffordabilityResult & PaymentResult & AmortizationResult & RepaymentRequest>;

/** The four mortgage calculators: what can be afforded, the payment, how long it takes, and three mortgages compared. */
@Component({ selector: 'nuv-mortgage', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class MortgageController extends Calculator {
  private readonly CalculatorMortgageService = this.prepared(inject(CalculatorMortgageService));
  private readonly MortgageProducts = inject(MortgageProducts);
  private readonly busy = ratesCover();
  private readonly insuranceRates = insuranceTiersOf(resolved('CmhcRatesProperties'));
  /**
   * These aliases must come before the option lists below, which read them while the fields are
   * being initialized.
   */
  private readonly texts = this.TextProperties;
  private readonly settings = this.ControlProperties;

  readonly amortPeriods = amortizationYearsOf(this.settings).map((years) => amortizationPeriod(this.texts, years));
  readonly mortgageTerms = mortgageTermsOf(this.settings).map((term) => mortgageTerm(this.texts, term));
  readonly frequencies = mortgageFrequencies(this.texts);
  readonly prepaymentOptions = prepaymentOptions(this.texts);

  readonly products = loadable(() => this.MortgageProducts.load(this.busy));

  readonly formData = this.newFormData();
  readonly result = signal<MortgageResult>({});
  readonly warnings = signal<readonly CalculatorMessage[]>([]);

  /** The first scenario is the mortgage of the other three calculators. */
  private readonly scenarioData = [this.formData, this.newFormData(), this.newFormData()];
  /**
   * Wraps the signals themselves, so an edit to formData shows in the first scenario and the other
   * way round.
   */
  private readonly scenarios = this.scenarioData.map((data) => new MortgageScenario(data));
  readonly scenarioLabels = optionsOf(this.texts, {
    'scenario1Tab.Label': 'Scenario 1',
    'scenario2Tab.Label': 'Scenario 2',
    'scenario3Tab.Label': 'Scenario 3',
  });
  readonly scenario = signal(this.scenarioLabels[0]);
  /**
   * The label is matched by identity, so scenario must hold one of the scenarioLabels objects; an
   * equal copy would give index -1 and no scenario.
   */
  readonly getScenario = computed(() => this.scenarios[this.scenarioLabels.indexOf(this.scenario())]);

  override onEnterWithin(state: string): void {
    super.onEnterWithin(state);
    // Asks again on each entry while the list is missing or empty; once there are products, no
    // further load is started.
    if (!this.products.value()?.length) void this.products.load();
  }

  calculateAffordability(form: CalculatorForm): void {
    // A deep copy, so whatever the engine writes into the request reaches neither the form record
    // nor the insurance rates kept for later calculations.
    const request: AffordabilityRequest = structuredClone({ ...this.formData(), insuranceRates: this.insuranceRates });
    this.CalculatorMortgageService.validateAffordability(request);
    if (!this.passes(form, request)) return;

    this.CalculatorMortgageService.calculateAffordability(request);
    this.showResults('app.mortgage.affordability.results', request);
  }

  calculatePayment(form: CalculatorForm): void {
    const request: PaymentRequest = repaymentRequest(this.formData());
    this.CalculatorMortgageService.validatePayment(request);
    if (!this.passes(form, request)) return;

    this.CalculatorMortgageService.calculatePayment(request);
    this.showResults('app.mortgage.payment.results', request);
  }

  calculateAmortization(form: CalculatorForm): void {
    const request: AmortizationRequest = repaymentRequest(this.formData());
    this.CalculatorMortgageService.validateAmortization(request);
    if (!this.passes(form, request)) return;

    this.CalculatorMortgageService.calculateAmortization(request);
    // Passing the check does not guarantee a figure: the calculation itself may leave the result
    // empty. The member then stays on the form with the messages, and older figures are cleared.
    if (!request.result) {
      // What only the schedule shows is the fault of no single field: none is marked.
      this.errors.set(form, request.errAry ?? []);
      this.result.set({});
      this.CalculatorUIService.resetForm(form);
      return;
    }
    const period = periodOfYears(this.amortPeriods, request.result.amortizationPeriod);
    // Writes the period found back into the shared entries, so the comparison's first scenario
    // starts from it.
    this.formData.update((data) => ({ ...data, amortizationPeriod: period }));
    this.showResults('app.mortgage.amortization.results', request);
  }

  edit(calculator: 'affordability' | 'payment' | 'amortization'): void {
    this.moves.goBackTo(`app.mortgage.${calculator}.step1`);
  }

  /**
   * Clears the first scenario's old result so that its fields are shown. A plain go is enough,
   * because the comparison's state name does not match the pattern of later steps.
   */
  compareMortgage(): void {
    this.editComparison(this.scenarios[0]);
    this.moves.go('app.mortgage.comparison');
  }

  calculateComparison(scenario: MortgageScenario, form: CalculatorForm): void {
    const request: PaymentRequest = repaymentRequest(scenario.data());
    this.CalculatorMortgageService.validatePayment(request);
    // The refusals go to the scenario's own errors instead of the shared ones, so the messages of
    // the other scenarios stay as they are.
    if (!this.passes(form, request, scenario.errors)) return;

    this.CalculatorMortgageService.calculatePayment(request);
    scenario.warnings.set(request.warAry ?? []);
    // Entries and figures are merged into one record; where both have a key, the calculated one
    // wins.
    scenario.result.set(request.result && { ...scenario.data(), ...request.result });
    // The result takes the place of the fields, and begins at the top.
    this.CalculatorUIService.resetForm(form);
  }

  editComparison(scenario: MortgageScenario): void {
    scenario.result.set(undefined);
  }

  /** One form serves all scenarios; each keeps its messages, and none its marks. */
  onScenarioChange(form: CalculatorForm): void {
    this.CalculatorUIService.clearErrors(form);
    form.markAsUntouched();
  }

  /** The affordability results open without a calculation too, and say that they have no figures. */
  protected override isTooEarlyFor(state: string): boolean {
    // For example, the payment results opened without a calculation still lead back to their first
    // step, while the affordability results stay open.
    return state !== 'app.mortgage.affordability.results' && super.isTooEarlyFor(state);
  }

  /**
   * Gives a separate signal on each call, so scenarios do not share entries. It reads
   * prepaymentOptions, which must therefore be initialized before the first call.
   */
  private newFormData() {
    return signal<MortgageFormData>({ prepayment: this.prepaymentOptions[0] });
  }

  private showResults(
    state: string,
    { result, warAry, hasPrepayment }: RepaymentRequest & { result?: MortgageResult },
  ): void {
    // Replaces the whole record, so no figures of a calculator used earlier remain. A missing
    // result spreads to nothing and leaves just hasPrepayment.
    this.result.set({ ...result, hasPrepayment });
    this.warnings.set(warAry ?? []);
    this.goOnTo(state);
  }
}
