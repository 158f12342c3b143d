/** The keys of the project file that the client reads. */
export interface ProjectFile {
  readonly version: string;
  readonly FieldTotalCount: number;
  readonly FlowerTableCount: number;
}

/** The project's settings; all zero until the launcher has read the project file. */
export class ProjectInfo {
  Major = 0;
  Minor = 0;
  Build = 0;
  FieldCount = 0;
  FlowerTableCount = 0;

  get Version(): string {
    return `${this.Major}.${this.Minor}.${this.Build}`;
  }

  SetInfo(project: ProjectFile): void {
    this.FieldCount = project.FieldTotalCount;
    this.FlowerTableCount = project.FlowerTableCount;
    [this.Major = 0, this.Minor = 0, this.Build = 0] = project.version.split('.').map(Number);
  }

  AddMajor(): void {
    this.Major++;
  }

  AddMinor(): void {
    this.Minor++;
  }

  AddBuild(): void {
    this.Build++;
  }
}
